using Kestrune.Controllers;
using Kestrune.Views;

namespace Kestrune;

/// <summary>The bindings of the boot scene.</summary>
internal static class BootSceneInstaller
{
    public static void InstallBindings(Bindings bindings)
    {
        bindings.Add<BootView>();
        bindings.Add<Bootstrapper>();
    }
}
