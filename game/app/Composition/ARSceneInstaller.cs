namespace Kestrune;

/// <summary>The bindings of the room date scene.</summary>
internal static class ARSceneInstaller
{
    public static void InstallBindings(Bindings bindings) => DatesBindings.ARScene(bindings);
}
