using Autofac;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>Creates the controllers of the actions on a date in the chat or at the juice bar, and the date's own runner.</summary>
public sealed class DateActionControllerFactory(ILifetimeScope container) : ActionControllerFactory<BaseChatInputActionController>(container, Table)
{
    internal static readonly ControllerTable<BaseChatInputActionController> Table = new ControllerTable<BaseChatInputActionController>()
        .Add<Message, DateMessageController>()
        .Add<CustomLocalizedMessage, LocalizedDateMessageController>()
        .Add<DateOtherPersonMessageData, DateThirdPersonMessageController>()
        .Add<DateNarration, DateNarrationController>()
        .Add<DateCharacter, DateCharacterController>()
        .Add<DateBackground, DateBackgroundController>()
        .Add<DateMessageVariantsLists, DateMultipleInputController>()
        .Add<DateMessageVariant, DateInputController>()
        .Add<DateChapterStart, DateStartChapterController>()
        .Add<DateChapterEnd, DateEndChapterController>()
        .Add<Date, DateController>();
}
