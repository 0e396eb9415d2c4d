/*
 * Registers the story classes in two groups, one for the project scope and one for the chat scene.
 */
using Kestrune.Compiler;
using Kestrune.Controllers.ChatControllers;
using Kestrune.Controllers.Popups;
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune;

/// <summary>The story bindings of the project scope and of the chat scene.</summary>
internal static class StoryBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<BookLibrary>();
        bindings.Add<AnswerPayment>();
        bindings.Add<UserOfflinePopupControllerV2>();
    }

    public static void ChatScene(Bindings bindings)
    {
        bindings.Add<ChatView>();
        bindings.Add<StoryReward>();
        // Takes the types from the factory's own table, so a controller added there is registered
        // here without another line.
        bindings.AddMany(ChatActionControllerFactory.Table.ControllerTypes);
        bindings.Add<ChatActionControllerFactory>();
    }
}
