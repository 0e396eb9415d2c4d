/*
 * Runs the juice bar from the signal that opens it to the loading of the date's scene. GetPopup
 * picks a pair, fills the view and connects its events; StartDate then checks the level of both
 * partners, and OpenDate loads the book and its assets before changing scene. The chosen pair
 * lives in a local variable that the event handlers share, while the saved progress is read again
 * at each step.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens the juice bar and starts its next evening.</summary>
public sealed class BarPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    JuiceBarOffer juiceBar,
    GameSceneManager gameSceneManager,
    ChatOpener chatOpener,
    AssetsDownloadPopupController assetsDownloadPopupController,
    IFrames frames) : BasePopupController<BarViewPopup>(signalBus, popupManager)
{
    /// <summary>
    /// Set while a date is being opened, so that further taps on the start button do nothing.
    /// </summary>
    private bool _isStarting;

    public override void Initialize() => SignalBus.Subscribe<ShowJuiceBarPopupSignal>(signal => frames.Run(() => GetPopup(signal)));

    private async Task GetPopup(ShowJuiceBarPopupSignal signal)
    {
        var entries = juiceBar.OpenEntries;
        // The requested book counts only if its pair is open; otherwise the offer's first choice
        // is shown. This is settled before a view is requested, so a player without a pair gets no
        // empty popup.
        if ((entries.FirstOrDefault(entry => entry.BookId == signal.BookId) ?? juiceBar.Entry) is not { } shown || juiceBar.FindPair(shown) is null)
        {
            Log.Error("The juice bar has no pair for this player");
            return;
        }

        if (await GetView() is not { } view)
            return;

        if (entries.Count > 1)
        {
            view.InitPairs([.. entries.Select(NamesOf)], entries.IndexOf(shown));
            // Assigning to the captured variable also changes what the start handler below will
            // open.
            view.SelectPairEvent += index => ShowPair(view, shown = entries[index]);
        }

        ShowPair(view, shown);
        view.NextUpdateTapEvent += view.ShowNextUpdateMessage;
        view.StartDateTapEvent += () => frames.Run(() => StartDate(view, shown));
        view.ShowPopup(signal.ShowInstant);
    }

    private string NamesOf(MultipleDatesData entry) =>
        juiceBar.FindPair(entry) is var (left, right) ? $"{Localization.Get(left.ProfileName)} + {Localization.Get(right.ProfileName)}" : "";

    private void ShowPair(BarViewPopup view, MultipleDatesData entry)
    {
        // A pair whose dates are all finished is restarted before it is drawn, so the bar has a
        // next evening to offer.
        var save = progressManager.GetTripleDateSave(entry);
        if (save.GetActiveDate is null)
            progressManager.RestartTripleDate(entry);

        // GetPopup has checked the first pair. The others are open entries, whose persons have all
        // been matched and so are known.
        var (left, right) = juiceBar.FindPair(entry)!.Value;
        view.InitCards(left, right, missingLevel: save.GetActiveDate is { } box && IsTooSoon(box, left, right) ? box.LevelReq : null);
        view.InitDates(save);
    }

    /// <summary>
    /// Both partners must reach the level: for a date at level 5, levels 6 and 4 are too low, while
    /// 5 and 5 suffice.
    /// </summary>
    private static bool IsTooSoon(DateBoxData box, ProfileData left, ProfileData right) => left.Level < box.LevelReq || right.Level < box.LevelReq;

    private async Task StartDate(BarViewPopup view, MultipleDatesData entry)
    {
        if (_isStarting || juiceBar.FindPair(entry) is not var (left, right))
            return;

        if (progressManager.GetTripleDateSave(entry).GetActiveDate is not { } box)
        {
            Log.Error("Triple date save not found");
            return;
        }

        if (IsTooSoon(box, left, right))
        {
            SignalBus.Fire(new ShowJuiceLevelUpReqPopupSignal { ProfileDataLeft = left, ProfileDataRight = right, LevelReq = box.LevelReq });
            return;
        }

        // No await lies between the test of this flag and this line, so a second tap cannot slip
        // in. The finally block clears it even when opening fails, or the button would stay dead.
        _isStarting = true;
        try
        {
            await OpenDate(view, entry, box, [left, right]);
        }
        finally
        {
            _isStarting = false;
        }
    }

    private async Task OpenDate(BarViewPopup view, MultipleDatesData entry, DateBoxData box, List<ProfileData> partners)
    {
        // CurrentBook is read only after this load, which prepares the progress for the pair's
        // book.
        var isLoaded = await chatOpener.LoadBook(() => progressManager.PrepareBookProgressForGame(entry.BookId));

        // The player has left while the book was loading.
        if (view.Closing)
            return;

        // DateIndex counts from 0, so a book with three dates accepts 0 to 2; index 3 closes the
        // bar, as a failed load does.
        if (!isLoaded || progressManager.CurrentBook is not { ProfileData: { } bookCard } book || box.DateIndex >= book.Dates.Count)
        {
            view.Close();
            return;
        }

        // A juice-bar book has a card of its own: no character is renamed here.
        book.CharactersProfiles = partners;
        bookCard.ProfileName = partners[0].ProfileName;

        // The download's popup takes the bar's place and tells why it failed. After that the bar comes back.
        if (!await assetsDownloadPopupController.CheckBookAssets(book.GetDateBundlesId(box.DateIndex)))
        {
            // Naming the book brings back the same pair, not the default one.
            SignalBus.Fire(new ShowJuiceBarPopupSignal { BookId = entry.BookId });
            return;
        }

        await gameSceneManager.LoadScene(GameScenes.Chat);
        // The bar may have begun to close during the scene change, and is then not closed again.
        if (!view.Closing)
            view.Close();
    }
}
