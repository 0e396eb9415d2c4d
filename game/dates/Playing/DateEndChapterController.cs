using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Ends a date: ticks off a juice-bar evening, closes the play session and hides the window.</summary>
public sealed class DateEndChapterController(
    ChatAction chatAction,
    DateView dateView,
    ProgressManager progressManager,
    JuiceBarOffer juiceBar,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 1;

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        var book = progressManager.CurrentBook;
        var isAtBar = book?.Type == Book.DatesBookType;
        if (isAtBar)
            FinishActiveBox(book!);
        else
            progressManager.FinishDate();

        progressManager.SessionFinish(chapterFinished: true);
        dateView.HideDateWindow(hideBack: isAtBar);
        await frames.Delay(PauseSeconds, advance);
        return [];
    }

    private void FinishActiveBox(Book book)
    {
        if (juiceBar.FindEntry(book.BookName) is { } entry && progressManager.GetTripleDateSave(entry).GetActiveDate is { } box)
            progressManager.UpdateTripleDate(entry, box.DateId);
        else
            Log.Warning("A juice-bar date has ended, but none was open");

        // In the bar's next round the same evening is played again, from its start.
        progressManager.ResetDateSave();
    }
}
