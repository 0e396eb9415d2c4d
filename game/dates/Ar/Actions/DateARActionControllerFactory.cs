/*
 * Pairs each action type of a room date with the controller that plays it, and gives that table to
 * the base factory together with the container. An action and its controller must match, because
 * some controllers cast the action to their own type when they are built.
 */
using Autofac;
using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Factory;

/// <summary>Creates the controllers of the actions in a room date.</summary>
public sealed class DateARActionControllerFactory(ILifetimeScope container) : ActionControllerFactory<BaseChatInputActionController>(container, Table)
{
    /// <summary>
    /// Static, since an instance member could not be passed to the base constructor.
    /// </summary>
    internal static readonly ControllerTable<BaseChatInputActionController> Table = new ControllerTable<BaseChatInputActionController>()
        .Add<Message, DateARMessageController>()
        .Add<CustomLocalizedMessage, LocalizedDateMessageController>()
        .Add<DateOtherPersonMessageData, DateARThirdPersonMessageController>()
        .Add<DateNarration, DateARNarrationController>()
        .Add<DateARCharacter, DateCharacterARController>()
        .Add<DateARBackground, DateARBackgroundController>()
        .Add<DateARBackgroundSex, DateARBackgroundSexController>()
        .Add<DateMessageVariantsLists, DateARMultipleInputController>()
        .Add<DateMessageVariant, DateARInputController>()
        .Add<DateARChapterStart, DateARStartChapterController>()
        .Add<DateARChapterEnd, DateAREndChapterController>();
}
