using Kestrune.Controllers;

namespace Kestrune;

/// <summary>The scene of a chat or of a three-person date. The open book's type decides which manager runs it.</summary>
internal static class ChatSceneInstaller
{
    public static void InstallBindings(Bindings bindings, Book? book)
    {
        StoryBindings.ChatScene(bindings);
        if (book?.Type == Book.DatesBookType)
        {
            bindings.Add<TripleDateManager>();
            return;
        }

        bindings.Add<ChatManager>();
        bindings.Add<FirstHello>();
    }
}
