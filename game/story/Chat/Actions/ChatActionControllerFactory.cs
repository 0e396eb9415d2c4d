using Autofac;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>Knows who plays which action. The class must fit exactly: a special message is not played as an ordinary one.</summary>
public sealed class ChatActionControllerFactory(ILifetimeScope container)
{
    private static readonly Dictionary<Type, Type> Controllers = new()
    {
        [typeof(Message)] = typeof(ChatMessageController),
        [typeof(CustomLocalizedMessage)] = typeof(LocalizedChatMessageController),
        [typeof(Photo)] = typeof(ChatPhotoController),
        [typeof(ExtraPhoto)] = typeof(ExtraPhotoController),
        [typeof(ChatExtraPhoto)] = typeof(ChatPhotoController),
        [typeof(ChapterPhoto)] = typeof(ChatChapterPhotoController),
        [typeof(ChatPhoto)] = typeof(ChatOnlyPhotoController),
        [typeof(MessageVariant)] = typeof(ChatInputController),
        [typeof(MessageVariantsLists)] = typeof(ChatMultipleInputController),
        [typeof(Like)] = typeof(ChatLikeController),
        [typeof(SympathyRewardData)] = typeof(ChatSympathyRewardController),
        [typeof(ChapterEnd)] = typeof(ChatEndChapterController),
        [typeof(ChapterStart)] = typeof(ChatStartChapterController),
        [typeof(SmileVariantsLists)] = typeof(ChatSelectSmileController),
        [typeof(ChatDownloadActionData)] = typeof(ChatDownloadController),
    };

    /// <summary>For the installer of the scene.</summary>
    internal static IEnumerable<Type> ControllerTypes => Controllers.Values.Distinct();

    /// <summary>Ready to be shown; none for an action that nobody plays.</summary>
    public BaseChatActionController? Create(ChatAction action)
    {
        if (!Controllers.TryGetValue(action.GetType(), out var type))
            return null;

        var controller = (BaseChatActionController)container.Resolve(type, new TypedParameter(typeof(ChatAction), action));
        controller.Initialize();
        return controller;
    }
}
