namespace Kestrune;

/// <summary>A date in the player's own room.</summary>
internal static class ARSceneInstaller
{
    public static void InstallBindings(Bindings bindings) => DatesBindings.ARScene(bindings);
}
