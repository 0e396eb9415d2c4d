using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Announces a match and opens its chat. Tickets and experience are granted before the popup is shown, so closing the popup or the game early does not
/// lose them. The photo gifts come with the first hello: with this popup's chat button, or later through <see cref="FirstHello"/>.
/// </summary>
public sealed class MatchViewPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    ChatOpener chatOpener,
    TutorialParams tutorialParams,
    MatchRewardsDealer dealer,
    GameSceneManager gameSceneManager,
    IFrames frames) : BasePopupController<MatchViewPopup>(signalBus, popupManager), ILateDisposable
{
    private readonly Queue<MatchRewards> _waiting = new();
    private MatchRewards? _match;
    private bool _isMatchFinished;

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowMatchPopupSignal>(ShowPopup);
        progressManager.ProgressLoadedEvent += DropWaiting;
        gameSceneManager.SessionRestartEvent += DropWaiting;
    }

    public void LateDispose()
    {
        progressManager.ProgressLoadedEvent -= DropWaiting;
        gameSceneManager.SessionRestartEvent -= DropWaiting;
    }

    /// <summary>Their rewards are paid. The chats are on the Messages tab, as after a crash.</summary>
    private void DropWaiting()
    {
        if (_waiting.Count == 0)
            return;

        _waiting.Clear();
        SignalBus.Fire<MatchFinishedSignal>();
    }

    private void ShowPopup(ShowMatchPopupSignal signal)
    {
        var match = dealer.FindRewards(signal.ProfileData!);
        dealer.PayTicketsAndExperience(match);
        if (match.PhotoGifts.Count > 0)
            progressManager.AddUnansweredMatch(match.Profile);

        _waiting.Enqueue(match);
        frames.Run(ShowNext);

        // Counted once the popup is open, so that the trophy's notice waits for it to close.
        SignalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_matches, TrophyValue = 1 });
    }

    private async Task ShowNext()
    {
        // A popup in which the match was won goes on until its own end.
        if (PopupManager.IsPopupOpened && !await PopupManager.WaitForTurn())
            return;

        if (_waiting.Count == 0 || await GetView() is not { } view)
            return;

        var match = _waiting.Dequeue();
        (_match, _isMatchFinished) = (match, false);
        view.ChatButtonTapEvent += ViewPopupOnChatButtonTapEvent;
        view.CloseButtonTapEvent += view.Close;
        view.PopupShowAnimationFinished += FinishMatch;
        view.RequestCloseEvent += FinishMatch;
        view.DismissedEvent += () => frames.Run(ShowNext);

        SetBackButtonAvailable(view, match.Profile);
        ShowRewards(view, match);
        view.SetProfileName(Localization.Get(match.Profile.ProfileName));
        view.SetProfilePhoto(match.Profile.ProfilePic);
        view.ShowPopup(instant: false);
    }

    private void SetBackButtonAvailable(MatchViewPopup view, ProfileData profile) =>
        view.SetBackButtonState(profile.ProfileName == tutorialParams.TutorialFemaleMatchId || profile.ProfileName == tutorialParams.TutorialMaleMatchId);

    private void ShowRewards(MatchViewPopup view, MatchRewards match)
    {
        view.SetExperience(match.Experience);
        if (match.Tickets.Count > 0)
        {
            view.InitRewards(match.Tickets);
            view.SetTicketsBalance(match.Profile.BundleId, progressManager.GetTicketsCount(match.Profile.BundleId));
        }
        else
        {
            view.HideTickets();
        }

        if (match.PhotoGifts.Count > 0)
        {
            view.InitRewardsPhotoGift(match.PhotoGifts);
            view.InitScorePanel(progressManager.GetBalances(match.PhotoGifts));
        }
        else
        {
            view.HidePhotoGiftRewards();
        }
    }

    /// <summary>Releases the Match page once for each match: when the entrance has ended, or when the popup is closed before that.</summary>
    private void FinishMatch()
    {
        if (_isMatchFinished)
            return;

        _isMatchFinished = true;
        SignalBus.Fire<MatchFinishedSignal>();
    }

    private void ViewPopupOnChatButtonTapEvent()
    {
        var (view, match) = (View, _match!);
        view.ChatButtonTapEvent -= ViewPopupOnChatButtonTapEvent;
        AnalyticsManager.MatchScreenClose();
        view.HideButtons();
        dealer.PayPhotoGifts(match);
        frames.Run(() => OpenChat(view, match));
    }

    private async Task OpenChat(MatchViewPopup view, MatchRewards match)
    {
        try
        {
            if (match.PhotoGifts.Count > 0)
                await view.CollectRewards(progressManager.GetBalances(match.PhotoGifts));

            // The game was closed while the gifts flew.
            if (view.Stage is null)
                return;

            AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_chat_now_btn);
            await chatOpener.OpenChat(match.Profile);
        }
        finally
        {
            // Close even if the chat could not be opened: the player finds it on the Messages tab.
            view.Close();
        }
    }
}
