/*
 * Opens the relationship reward popup when its signal arrives and connects it to a SympathyReward,
 * which does the paying. ShowPopup waits for its turn, creates the reward, fills the view and
 * subscribes to its events. Tickets are granted when the opening animation ends, and the rest on
 * collect or dismissal. A finished video doubles the coins, and closing may bring an interstitial.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows and grants a story's relationship reward, in the middle of a chapter or at its end.</summary>
public sealed class SympathyRewardPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    IFrames frames,
    ProgressManager progressManager,
    IAdsController adsController,
    GameDataManager gameDataManager,
    CheckNetworkReachability checkNetworkReachability,
    TicketsBalanceData ticketsBalanceData,
    PhotoGiftBalanceData photoGiftBalanceData) : CelebrationPopupController<SympathyRewardViewPopup>(signalBus, popupManager, frames)
{
    /// <summary>
    /// Both fields describe the popup that last got its turn and are set before it is shown. The
    /// button handlers rely on that when they treat the reward as not null.
    /// </summary>
    private ShowSympathyRewardPopupSignal _signal = new();
    private SympathyReward? _reward;

    public override void Initialize() => SignalBus.Subscribe<ShowSympathyRewardPopupSignal>(signal => Frames.Run(() => ShowPopup(signal)));

    protected override void ViewPopupOnPopupShowAnimationFinished() => _reward!.GiveTickets();

    protected override void ViewPopupOnCollectX2ButtonTapEvent()
    {
        // The video ends much later than the tap. The locals make its result count for the reward
        // and popup it was started from, even if the fields have moved on.
        var (reward, view) = (_reward!, View);
        // Joins two choices: a chapter's end with the AB screen gives
        // "ad_reward_chapter_end_2x1x", and a mid-chapter reward without it
        // "ad_reward_sympathy_2xtap".
        var placement = (_signal.IsChapterFinish ? "ad_reward_chapter_end_2x" : "ad_reward_sympathy_2x") + (gameDataManager.ShowABRewardsScreen ? "1x" : "tap");
        adsController.ShowRewardedVideo(result =>
        {
            // A video that was skipped or failed changes nothing, so the button stays for another
            // try.
            if (result == ShowResult.Finished)
                UpdateRewardsX2(reward, view);
        }, placement, DescribeAdvert(AdvType.reward, _signal.IsChapterFinish ? "chapterEnd" : "chapterMiddle"));
    }

    protected override void ViewPopupOnCollectButtonTapEvent() => Frames.Run(Collect);

    private async Task ShowPopup(ShowSympathyRewardPopupSignal signal)
    {
        if (await GetViewInTurn() is not { } view)
            return;

        _signal = signal;
        _reward = new(progressManager, ticketsBalanceData, photoGiftBalanceData, signal);

        view.SetTitle(signal.ProfileName ?? "");
        view.SetTitleText(signal.ChapterIndex, signal.IsChapterFinish);
        view.InitProfileSprite(progressManager.CurrentProfile?.ChatPic ?? "");
        InitRewards(view, _reward);
        // Doubling is offered at a chapter's end, or mid-chapter if the game data allows it. A
        // reward resumed after its video was watched is not offered it again, and without a
        // network or a loaded video the button stays hidden.
        view.ShowX2CollectButton((signal.IsChapterFinish || gameDataManager.ShowAdsSympathyRewardsScreen) && !_reward.IsDoubled
            && checkNetworkReachability.IsNetworkAvailable && adsController.IsRewardVideoAvailable);
        view.Show2Buttons(gameDataManager.ShowABRewardsScreen, ViewPopupOnCollectButtonTapEvent);
        view.PopupStartFinishedEvent += ViewPopupOnPopupStartFinishedEvent;

        // Grant the reward also when another popup closes this one. After a restart of the session the story shows it again.
        view.DismissEvent += _reward.Collect;
        // Uses the signal of this popup rather than the field, which a later popup may have
        // replaced.
        view.DismissedEvent += () => ViewPopupOnCloseEvent(signal);
        view.ShowPopup(instant: false);
    }

    private void InitRewards(SympathyRewardViewPopup view, SympathyReward reward)
    {
        // The balances passed here and below are read before Collect pays, so the view starts from
        // the old numbers.
        view.InitPopup(reward.Coins, progressManager.CoinsCount);
        view.InitRewards(reward.Tickets);
        if (reward.PhotoGifts.Count > 0)
        {
            view.InitRewardsPhotoGift(reward.PhotoGifts);
            view.InitScorePanel(progressManager.GetBalances(reward.PhotoGifts));
        }
        else
        {
            view.HidePhotoGiftRewards();
        }

        if (reward.EventPoints is { } points)
        {
            view.InitRewardsEventPoint(points.Price);
            view.InitScoreEventPoint(progressManager.EventPointsCount);
        }
        else
        {
            view.HideEventPoints();
        }
    }

    private void ViewPopupOnPopupStartFinishedEvent() => View.Vibrate();

    private async Task Collect()
    {
        var (reward, view) = (_reward!, View);
        // A second tap during the flight ends here, so it can't start the flight or the report
        // again.
        if (reward.IsCollected)
            return;

        // Paid before the flight, because the balances read for it below have to be the new ones.
        reward.Collect();

        // Reported before the flight: the game may be closed during it.
        if (progressManager.CurrentProfile is { } profile)
        {
            // A video that finishes after this point still doubles the coins, but the report has
            // already said "x1". Missing book progress counts as "chapter_free".
            AnalyticsManager.ShowSympathyReward(profile, progressManager.GetCurrentChapterIndex(), _signal.IsChapterFinish ? "chapter_end" : "chat",
                reward.IsDoubled ? "x2" : "x1", progressManager.GetCurrentBookProgress() is { SkipPurchasedCount: > 1 } ? "chapter_paid" : "chapter_free");
        }

        await view.CollectRewards(progressManager.GetBalances(reward.PaidOnCollect));
        view.Close();
    }

    private static void UpdateRewardsX2(SympathyReward reward, SympathyRewardViewPopup view)
    {
        // The coins come first, because the player has earned them even if the popup is gone by
        // now. Only the display depends on the view.
        reward.Double();
        if (view.Disposed)
            return;

        view.ShowX2CollectButton(false);
        view.UpdateReward(reward.Coins);
    }

    private void ViewPopupOnCloseEvent(ShowSympathyRewardPopupSignal signal)
    {
        // The state is read when the popup closes, so a player who watched the doubling video is
        // spared this advert.
        if (gameDataManager.InterstitialCollectRewardsSpot && !signal.State.IsDoubled)
            adsController.ShowInterstitial(null, "ad_inter_chapter_end", DescribeAdvert(AdvType.interstitial, "chapterEnd"));
    }

    private AdRequestData DescribeAdvert(AdvType type, string moment)
    {
        // Without a current profile an empty one fills the parameters, and without book progress
        // the chapter is reported as 0.
        var profile = progressManager.CurrentProfile ?? new();
        return new()
        {
            Advtype = type,
            Placement = AdPlacement.relation_level_up,
            Parameters = new Dictionary<string, object>
            {
                ["p1"] = profile.BundleId, ["p2"] = profile.Gender, ["p3"] = profile.IsPaid ? 1 : 0,
                ["p4"] = progressManager.GetCurrentBookProgress()?.CurrentChapterIndex ?? 0, ["p5"] = moment,
            },
        };
    }
}
