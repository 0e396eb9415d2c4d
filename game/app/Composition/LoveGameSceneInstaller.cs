namespace Kestrune;

internal static class LoveGameSceneInstaller
{
    public static void InstallBindings(Bindings bindings) => MinigamesBindings.LoveGameScene(bindings);
}
