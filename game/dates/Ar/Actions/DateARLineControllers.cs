/*
 * Ties the ordinary date controllers to the room date by asking for a DateARView and passing it to
 * the base constructor. The classes add no behaviour, so a change in a base class reaches room
 * dates too.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

// Lines and single answers play as on any other date, on the room date's screen.
public sealed class DateARMessageController(ChatAction chatAction, DateARView view, ProgressManager progressManager)
    : DateMessageController(chatAction, view, progressManager);

public sealed class DateARThirdPersonMessageController(ChatAction chatAction, DateARView view, ProgressManager progressManager)
    : DateThirdPersonMessageController(chatAction, view, progressManager);

public sealed class DateARNarrationController(ChatAction chatAction, DateARView view, ProgressManager progressManager)
    : DateNarrationController(chatAction, view, progressManager);

/// <summary>
/// Asks for game data and frames as well, only to hand them to its base.
/// </summary>
public sealed class DateARInputController(ChatAction chatAction, DateARView view, ProgressManager progressManager, GameDataManager gameDataManager, IFrames frames)
    : DateInputController(chatAction, view, progressManager, gameDataManager, frames);
