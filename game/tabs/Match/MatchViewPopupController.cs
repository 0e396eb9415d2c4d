using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Celebrates a match and leads to the first words. What the match pays is the player's before anything is shown, so closing
/// the popup early, or the whole game, takes nothing away.
/// </summary>
public sealed class MatchViewPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    ChatOpener chatOpener,
    TutorialParams tutorialParams,
    MatchRewardsDealer dealer,
    IFrames frames) : BasePopupController(signalBus, popupManager)
{
    private readonly Queue<MatchRewards> _waiting = new();
    private MatchViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowMatchPopupSignal>(OnShowMatchPopup);

    private void OnShowMatchPopup(ShowMatchPopupSignal signal)
    {
        var match = dealer.FindRewards(signal.ProfileData!);
        dealer.PayTicketsAndExperience(match);
        SignalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_matches, TrophyValue = 1 });

        _waiting.Enqueue(match);
        if (_viewPopup is null)
            frames.Run(ShowNext);
    }

    private async Task ShowNext()
    {
        if (await GetView<MatchViewPopup>() is not { } view)
            return;

        _viewPopup = view;
        var match = _waiting.Dequeue();
        var profile = match.Profile;
        Follow(view, match);
        view.SetProfile(Localization.Get(profile.ProfileName), profile.ProfilePic);
        view.SetBackButtonState(profile.ProfileName == tutorialParams.TutorialFemaleMatchId || profile.ProfileName == tutorialParams.TutorialMaleMatchId);
        view.InitRewards(match.Tickets, match.PhotoGifts, match.Experience);
        view.ShowPopup(instant: false);
    }

    private void Follow(MatchViewPopup view, MatchRewards match)
    {
        var isFinished = false;
        view.ChatButtonTapEvent += () => StartChat(view, match);
        view.CloseButtonTapEvent += view.Close;
        view.PopupShowAnimationFinished += FinishMatch;
        view.RequestCloseEvent += FinishMatch;
        view.CloseEvent += ViewPopupOnCloseEvent;

        // Once for each match: when the popup stands, or when it is closed before.
        void FinishMatch()
        {
            if (isFinished)
                return;

            isFinished = true;
            SignalBus.Fire<MatchFinishedSignal>();
        }
    }

    private void StartChat(MatchViewPopup view, MatchRewards match)
    {
        AnalyticsManager.MatchScreenClose();
        view.HideButtons();

        var before = progressManager.GetBalances(match.PhotoGifts);
        dealer.PayPhotoGifts(match);
        frames.Run(() => OpenChat(view, match, before));
    }

    private async Task OpenChat(MatchViewPopup view, MatchRewards match, Dictionary<string, int> before)
    {
        try
        {
            if (before.Count > 0)
                await view.CollectRewards(before, progressManager.GetBalances(match.PhotoGifts));

            // The game was closed while the gifts flew.
            if (view.Stage is null)
                return;

            AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_chat_now_btn);
            await chatOpener.OpenChat(match.Profile);
        }
        finally
        {
            // Also when the chat could not be opened: it waits among the messages.
            view.Close();
        }
    }

    private void ViewPopupOnCloseEvent()
    {
        _viewPopup = null;
        if (_waiting.Count > 0)
            frames.Run(ShowNext);
    }
}
