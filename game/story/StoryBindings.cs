using Kestrune.Compiler;

namespace Kestrune;

/// <summary>What the stories add to the run and to the chat.</summary>
internal static class StoryBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<BookLibrary>();
    }

    public static void ChatScene(Bindings bindings)
    {
    }
}
