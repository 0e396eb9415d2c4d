namespace Kestrune;

/// <summary>The authored settings and balance records.</summary>
internal static class ProjectSettingsInstaller
{
    public static void InstallBindings(Bindings bindings) => DataBindings.Settings(bindings);
}
