/*
 * Pairs each kind of chat action with the controller that handles it, and hands this table and the
 * Autofac scope to the base factory.
 */
using Autofac;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>Creates the controllers of the actions in a chat.</summary>
public sealed class ChatActionControllerFactory(ILifetimeScope container) : ActionControllerFactory<BaseChatActionController>(container, Table)
{
    /// <summary>
    /// Alike names do not decide the pairs: ChatExtraPhoto shares ChatPhotoController with Photo,
    /// while ExtraPhoto has a controller of its own. Several controllers cast their action as they
    /// are constructed, ChatDownloadController to ChatDownloadActionData for example, so a row with
    /// the wrong action type ends in an InvalidCastException.
    /// </summary>
    internal static readonly ControllerTable<BaseChatActionController> Table = new ControllerTable<BaseChatActionController>()
        .Add<Message, ChatMessageController>()
        .Add<CustomLocalizedMessage, LocalizedChatMessageController>()
        .Add<Photo, ChatPhotoController>()
        .Add<ExtraPhoto, ExtraPhotoController>()
        .Add<ChatExtraPhoto, ChatPhotoController>()
        .Add<ChapterPhoto, ChatChapterPhotoController>()
        .Add<ChatPhoto, ChatOnlyPhotoController>()
        .Add<MessageVariant, ChatInputController>()
        .Add<MessageVariantsLists, ChatMultipleInputController>()
        .Add<Date, ChatDateInputController>()
        .Add<DateAR, ChatDateARInputController>()
        .Add<Like, ChatLikeController>()
        .Add<SympathyRewardData, ChatSympathyRewardController>()
        .Add<ChapterEnd, ChatEndChapterController>()
        .Add<ChapterStart, ChatStartChapterController>()
        .Add<SmileVariantsLists, ChatSelectSmileController>()
        .Add<ChatDownloadActionData, ChatDownloadController>();
}
