/*
 * Runs the level-up popup from request to payment. A signal leads to GetPopup, which waits for a
 * turn, and ShowPopup then loads one level's reward into the fields and fills the view. The level
 * is paid when the entrance animation ends; collecting only flies the tiles to balances that have
 * already grown. Closing the view starts ShowNext, which asks ProgressManager to check again, so
 * several levels are paid one by one. The fields hold the level on show and are overwritten by the
 * next one.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Pays each level that the player has reached, one popup after the other.</summary>
public sealed class LevelUpRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    IFrames frames,
    ProgressManager progressManager,
    CheckNetworkReachability checkNetworkReachability,
    GameDataManager gameDataManager,
    IAdsController adsController,
    AnalyticsManager analyticsManager,
    GameSceneManager gameSceneManager,
    IClock clock) : CelebrationPopupController<LevelUpRewardsViewPopup>(signalBus, popupManager, frames), ILateDisposable
{
    private const double PauseSeconds = 1;

    private LevelUpRewardsData _levelUpRewardsData = new();
    /// <summary>
    /// The rewards that get a tile, in the same order; their balances are looked up from this list
    /// as well.
    /// </summary>
    private List<CurrencyPrice> _rewards = [];
    /// <summary>
    /// The balances from before the payment, where the count-up starts.
    /// </summary>
    private Dictionary<string, int> _balances = [];
    /// <summary>
    /// True from the request until the turn has come or was refused. After that, OpenView blocks
    /// further requests.
    /// </summary>
    private bool _isWaiting;

    /// <summary>A room date loads its scene before the date itself begins.</summary>
    private bool IsOnDate => progressManager.IsDateNow || gameSceneManager.GetCurrentScene() == GameScenes.AR;

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowLevelUpRewardsPopupSignal>(_ => Frames.Run(GetPopup));
        progressManager.ProgressLoadedEvent += ShowPendingLevels;
    }

    public void LateDispose() => progressManager.ProgressLoadedEvent -= ShowPendingLevels;

    /// <summary>The level is paid when the entrance ends, so closing without collecting loses nothing.</summary>
    protected override void ViewPopupOnPopupShowAnimationFinished()
    {
        // Read before CollectLevelRewards, as the start of the time that is reported for this
        // level.
        var lastTime = progressManager.LevelUpTime;
        var gifts = _levelUpRewardsData.Rewards.PhotoGiftsData;
        Give(_levelUpRewardsData.Rewards, time: 1);
        // Photo gifts are granted only with a defined type, since the type's name is passed along
        // with the grant. They are paid here and not in Give, so the video does not double them.
        if (Enum.IsDefined(gifts.TypeGifts))
            progressManager.AddCurrency(Currency.PhotoGifts, gifts.Count, ResourceTargetPlacement.player_level_up, gifts.TypeGifts.ToString(), [progressManager.PlayerLevel, 1]);
        progressManager.CollectLevelRewards();

        AnalyticsManager.LevelUpEvent((clock.Local() - lastTime).TotalMinutes, progressManager.PlayerRewardsCollectedLevel);
        analyticsManager.LevelUpFb(progressManager.PlayerRewardsCollectedLevel);
    }

    protected override void ViewPopupOnCollectX2ButtonTapEvent()
    {
        // Held in locals, because the video may end after this popup has closed and the fields
        // belong to the next level.
        var (rewards, view) = (_levelUpRewardsData.Rewards, View);
        adsController.ShowRewardedVideo(result =>
        {
            if (result == ShowResult.Finished)
                UpdateRewardsX2(rewards, view);
        }, gameDataManager.ShowABRewardsScreen ? "ad_reward_levelup_2x1x" : "ad_reward_levelup_2xtap",
            new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.level_up });
    }

    protected override void ViewPopupOnCollectButtonTapEvent() => Frames.Run(async () =>
    {
        // Kept across the await, so the view that was collected is the one that closes.
        var view = View;
        // The balances are read now and not at payment, so coins and gifts from a watched video
        // are counted too.
        await view.CollectRewards(_balances, progressManager.GetBalances(_rewards));
        view.Close();
    });

    /// <summary>
    /// Turns any number of requests into one popup. The availability is tested twice: here to drop
    /// needless requests, and after the wait through isDue.
    /// </summary>
    private async Task GetPopup()
    {
        // Pending levels are counted in the player's record, so further requests can be dropped.
        if (_isWaiting || OpenView is not null || !progressManager.IsLevelUpRewardsAvailable)
            return;

        _isWaiting = true;

        // Another save may be loaded while it waits. Paid answers and room dates grant experience, and the popup must not interrupt the date.
        var view = await GetViewInTurn(isDue: () => progressManager.IsLevelUpRewardsAvailable, when: () => !IsOnDate);
        _isWaiting = false;
        if (view is not null)
            ShowPopup(view);
    }

    /// <summary>Shows levels that were reached but not paid in an earlier run, once the menu is open.</summary>
    private void ShowPendingLevels() => Frames.Run(async () =>
    {
        // Tested first so that without pending levels nothing waits for the menu.
        if (progressManager.IsLevelUpRewardsAvailable && await Frames.Until(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu))
            await ShowNext();
    });

    private void ShowPopup(LevelUpRewardsViewPopup view)
    {
        _levelUpRewardsData = progressManager.GetLevelReward();
        _rewards = ListRewards(_levelUpRewardsData.Rewards);
        // Must be read before the entrance ends, because the payment then changes the balances and
        // the count-up would start at its goal.
        _balances = progressManager.GetBalances(_rewards);

        view.InitPopup(_rewards);
        view.UpdateStatus(progressManager.PlayerRewardsCollectedLevel);
        view.SetAvatar(progressManager.PlayerAvatarSprite);
        view.ShowX2CollectButton(checkNetworkReachability.IsNetworkAvailable && adsController.IsRewardVideoAvailable);
        // Without a collect button a tap anywhere runs the same handler, so both ways end in
        // CollectRewards and Close.
        view.Show2Buttons(gameDataManager.ShowABRewardsScreen, ViewPopupOnCollectButtonTapEvent);
        // Subscribed before the popup is shown, so every way of closing leads on to the next
        // level.
        view.CloseEvent += () => Frames.Run(ShowNext);
        view.ShowPopup(instant: false);
    }

    /// <summary>
    /// Grants first and looks at the view afterwards: a player who closed the popup still gets the
    /// reward for the video.
    /// </summary>
    private void UpdateRewardsX2(CurrencyReward rewards, LevelUpRewardsViewPopup view)
    {
        // Here 2 marks the second payment and is not a factor. For 50 coins, 50 came with the
        // entrance and 50 come now, which makes the doubled 100 on the tile.
        Give(rewards, time: 2);
        if (view.Disposed)
            return;

        view.ShowX2CollectButton(false);
        view.UpdateReward(factor: 2);
    }

    /// <summary>
    /// Grants the plain amounts; time only goes into the details passed with each grant, next to
    /// the player's level.
    /// </summary>
    private void Give(CurrencyReward rewards, int time)
    {
        progressManager.AddCurrency(Currency.Coins, rewards.Coins, ResourceTargetPlacement.player_level_up, "", [progressManager.PlayerLevel, time]);
        progressManager.AddCurrency(Currency.Gifts, rewards.Presents, ResourceTargetPlacement.player_level_up, "", [progressManager.PlayerLevel, time]);
    }

    private static List<CurrencyPrice> ListRewards(CurrencyReward rewards)
    {
        CurrencyPrice[] all =
        [
            new(Currency.Coins, rewards.Coins),
            new(Currency.Gifts, rewards.Presents),
            new(Currency.PhotoGifts, rewards.PhotoGiftsData.Count, rewards.PhotoGiftsData.TypeGifts),
        ];
        // A reward of zero gets no tile and no balance.
        return [.. all.Where(static reward => reward.Price > 0)];
    }

    /// <summary>
    /// Opens nothing itself. The next popup comes only through the signal that GetPopup answers, so
    /// its checks apply to each level.
    /// </summary>
    private async Task ShowNext()
    {
        if (await Frames.Delay(PauseSeconds))
            progressManager.CheckLevelUpRewardsAvailable();
    }
}
