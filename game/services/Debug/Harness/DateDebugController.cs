/*
 * Lets a developer play single chat actions on the date screen without a story. Initialize lays a
 * strip of keys over the screen, and each key builds one action from random texts or the arrays
 * below. AddNewAction ends the line on show, queues the action and runs the loop, which hands a
 * controller to ProcessChatAction for display. The texts go into the open book and actions carry
 * only their indexes, so a book must be open before a key is tapped. LateDispose closes the loop.
 */
using Kestrune.Controllers.ChatControllers;
using Kestrune.Factory;
using Kestrune.Views;
using static Kestrune.DebugTools.HarnessContent;

namespace Kestrune.DebugTools;

/// <summary>Plays hand-made actions on the real date screen. A key also ends the line that is being shown.</summary>
internal sealed class DateDebugController(
    DateActionControllerFactory actionControllerFactory,
    ProgressManager progressManager,
    DateView dateView,
    Random random,
    IFrames frames) : IInitializable, ILateDisposable
{
    /// <summary>The debug book's type when the scene is to run this harness instead of the chat's.</summary>
    public const string BookType = "DebugDate";

    private static readonly string[] BacksArray = ["park_background", "lake_background", "beach_background", "avenue_background"];
    private static readonly string[] PositionArray = ["Left", "Right", "Center"];
    private static readonly string[] CharsActionArray = ["show", "show_left", "show_right", "hide", "hide_left", "hide_right"];
    private static readonly string[] EmotionsArray = ["joy"];

    private readonly DateChars _dateChar = DateChars.amelie;
    /// <summary>
    /// Set while the last controller shown was a date end, so that the next action brings the date
    /// screen back first.
    /// </summary>
    private bool _hasEnded;

    /// <summary>A member's name is the character's image id.</summary>
    private enum DateChars
    {
        amelie = 0,
    }

    /// <summary>
    /// Made on first use, because a field initializer cannot refer to the instance method
    /// ProcessChatAction. Later reads return the same loop, so the queue lasts from key to key.
    /// </summary>
    private PlayLoop Loop => field ??= new(actionControllerFactory.Create, frames) { Show = ProcessChatAction };

    public void Initialize()
    {
        // Eight keys in four columns make two rows, so the strip is 2 * (44 + 4) - 4 + 2 * 8 = 108
        // high, and the screens below move down by that much.
        var keys = new KeyStrip(
            ("Their line", AddNewMessageLeft), ("Other's line", AddNewMessageLeft2), ("My line", AddNewMessageRight), ("Narration", AddNewNarration),
            ("Two answers", ShowVariantsList), ("Place", BackgroundMessage), ("Character", CharacterMessage), ("Date end", DateChapterEnd));

        // The chat's screen lies under the date, and shows when the date has ended.
        foreach (var screen in dateView.Parent!.Children)
            screen.Margin = new(0, keys.Height.Value, 0, 0);
        // Added after the margins are set, or the strip would be pushed down by its own height.
        dateView.Parent.Add(keys);
        dateView.SkipTapEvent += OnSkipTap;
        dateView.ShowDateView(instant: true);
    }

    public void LateDispose() => Loop.Close();

    public void AddNewMessageLeft() => AddNewAction(new Message(progressManager.AddText(ScriptLines, 2, 14), rightSide: false));

    public void AddNewMessageLeft2() =>
        AddNewAction(new DateOtherPersonMessageData(progressManager.AddText(ScriptLines, 2, 14), "Mike", person: 0, personIds: ""));

    public void AddNewMessageRight() => AddNewAction(new Message(progressManager.AddText(ScriptLines, 5, 14), rightSide: true));

    public void AddNewNarration() => AddNewAction(new DateNarration(progressManager.AddText(Narration, 10, 24)));

    public void DateChapterEnd() => AddNewAction(new DateChapterEnd());

    public void BackgroundMessage() => AddNewAction(new DateBackground(BacksArray.RandomElement(random), action: "", PositionArray.RandomElement(random)));

    public void CharacterMessage() =>
        AddNewAction(new DateCharacter(_dateChar.ToString(), EmotionsArray.RandomElement(random), CharsActionArray.RandomElement(random), personId: ""));

    public void ShowVariantsList() => AddNewAction(new DateMessageVariantsLists { MessageVariantsList = [CreateAnswer(), CreateAnswer()] });

    /// <summary>
    /// Advance has to come before Enqueue: it ends the line that is already on show, not the new
    /// one.
    /// </summary>
    public void AddNewAction(ChatAction action)
    {
        Loop.Advance();
        Loop.Enqueue(action);
        frames.Run(DebugDate);
    }

    public void OnSkipTap() => Loop.Advance();

    public Task WaitForAction() => frames.Until(() => Loop.Queue.Count == 0);

    private Task DebugDate() => Loop.Play();

    /// <summary>
    /// The controller must be a BaseChatInputActionController, or the cast at the end throws.
    /// </summary>
    private void ProcessChatAction(BaseChatActionController controller)
    {
        DebugLog.Write(controller);
        if (_hasEnded)
            dateView.ShowDateView(instant: true);
        // Stored after the check above, so a date end does not reopen the screen for itself. After
        // "Date end" and then "My line", the second call finds true, reopens the screen and sets
        // false.
        _hasEnded = controller is DateEndChapterController;
        ((BaseChatInputActionController)controller).UpdateInputView();
    }

    private DateMessageVariant CreateAnswer()
    {
        // One index serves both the answer and the message in its ActionsList, so both read the
        // same.
        var text = progressManager.AddText(ScriptLines, 2, 7);
        return new(text, persons: "", RandomPrice(random), effect: "highlight_red", silent: "") { ActionsList = [new Message(text, rightSide: true)] };
    }
}
