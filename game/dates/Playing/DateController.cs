/*
 * Plays a date in a loop of its own, nested in the action that invited to it. UpdateInputView must
 * run first: it finds the chapter and adds the subscriptions that Deactivate removes.
 * WaitForAction then fills the queue, opens the view and plays until the loop ends. The stop
 * token, OnBackTap and Deactivate all break the date off by closing that loop.
 */
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Plays one date on the date view, from its start or from its last paid answer.</summary>
public sealed class DateController(
    ChatAction chatAction,
    DateActionControllerFactory actionControllerFactory,
    DateView dateView,
    ProgressManager progressManager,
    IAdsController adsController,
    SignalBus signalBus,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly Date _dateData = (Date)chatAction;
    private readonly PlayLoop _loop = new(actionControllerFactory.Create, frames);
    private Book? _book;
    private DateChapter? _dateChapter;

    public override void UpdateInputView()
    {
        // Without a book the chapter stays null as well, and WaitForAction returns at once with a
        // warning.
        _book = progressManager.GetCurrentBook();
        _dateChapter = _book?.GetDate(_dateData.DateId);
        dateView.DateId = _dateData.DateId;
        dateView.SkipTapEvent += OnSkipTap;
        signalBus.Subscribe<DebugMenuActionSignal>(DateDebugMenuAction);
    }

    /// <summary>Ends with the date.</summary>
    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (_dateChapter is null)
        {
            Log.Warning($"{_book?.BookName} has no date '{_dateData.DateId}'");
            return [];
        }

        // A stop closes the loop, so the wait ends with an empty list. With a token that is
        // already cancelled, the callback runs right here.
        using var closing = stop.Register(_loop.Close);
        await StartDate(_dateChapter);
        return [];
    }

    public override void OnBackTap()
    {
        _loop.Close();
        progressManager.IsDateNow = false;
        progressManager.SessionFinish(chapterFinished: false);
    }

    public override void Deactivate()
    {
        _loop.Close();
        dateView.SkipTapEvent -= OnSkipTap;
        signalBus.Unsubscribe<DebugMenuActionSignal>(DateDebugMenuAction);
    }

    public void DateDebugMenuAction(DebugMenuActionSignal signal)
    {
        if (signal.DebugMenuAction == DebugMenuActions.ResetDate)
        {
            progressManager.ResetDateSave();
        }
        else if (signal.DebugMenuAction == DebugMenuActions.SkipDate && _loop.Queue.LastOrDefault() is { } last)
        {
            // The last action was read before the queue is cleared, and is now the only one left,
            // so the date jumps to its end. With an empty queue the condition fails and nothing
            // changes.
            _loop.Clear();
            _loop.Enqueue(last);
            _loop.Advance();
        }
    }

    private void OnSkipTap() => _loop.Advance();

    private async Task StartDate(DateChapter date)
    {
        // Deactivate does not clear this flag. After a date that ran to its end, the invitation's
        // ReleaseController does.
        progressManager.IsDateNow = true;

        // Otherwise the guest of an earlier date would end up in this one's save.
        progressManager.ResetLastBookTempProgressData();
        await LoadSavedChat(date);
        // The date can be closed while the saved scene loads, and the view must not open after
        // that.
        if (_loop.IsClosed)
            return;

        // A juice-bar evening has no chat to fade from, so its opening pause would be a black screen.
        var isEvening = _book?.Type == Book.DatesBookType;
        if (isEvening)
            _loop.PreviewOpening<DateBackground>();

        dateView.ShowDateView(instant: isEvening);
        dateView.ShowBanner(adsController.GetBannerHeight());
        await StartConversation();
    }

    private async Task StartConversation()
    {
        progressManager.SessionStart("Date");
        await _loop.Play();
    }

    private async Task LoadSavedChat(DateChapter date)
    {
        var actions = date.GetActionListCopy();
        // A save counts only for its own date: one for date "2" is ignored when date "3" starts,
        // which then plays from the beginning.
        if (progressManager.GetCurrentBookProgress()?.GetDateSave() is { NeedToLoadSave: true } save && save.DateId == _dateData.DateId)
        {
            progressManager.LoadDateSave();
            await RestoreScene(actions, save);
            _loop.Enqueue(DateResume.ExtractBranch(actions, save) ?? []);
        }

        // Reached with an empty queue when no save applies, or when the save yields no branch to
        // go on with. The whole chapter plays then.
        if (_loop.Queue.Count == 0)
            _loop.Enqueue(actions);
    }

    private async Task RestoreScene(List<ChatAction> actions, DateSaveData save)
    {
        if (save.DateBackgroundAction is { } background)
            await _loop.LoadChatAction(background);

        // The record holds only the character who acted last. A second partner is read from the book.
        var characters = DateResume.PartnersPresent(actions, save).Append(save.DateCharacterAction).OfType<DateCharacter>();
        foreach (var character in characters)
        {
            // The change is made on a clone, so the action in the save or the chapter's list keeps
            // its own CharacterAction. With "show", a saved entrance or mood change only puts the
            // character in place.
            var inPlace = (DateCharacter)character.Clone();
            inPlace.CharacterAction = "show";
            await _loop.LoadChatAction(inPlace);
        }
    }
}
