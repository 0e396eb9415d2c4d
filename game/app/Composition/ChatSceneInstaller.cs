namespace Kestrune;

/// <summary>A chat, or a date of three: the current book decides which.</summary>
internal static class ChatSceneInstaller
{
    public static void InstallBindings(Bindings bindings)
    {
        StoryBindings.ChatScene(bindings);
        DatesBindings.ChatScene(bindings);
    }
}
