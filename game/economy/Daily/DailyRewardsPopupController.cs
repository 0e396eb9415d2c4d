/*
 * Answers ShowDailyPopupSignal by paying one day of the reward calendar. Prepare settles a special
 * prize that is still owed, finds this week's character, fills the view and subscribes to its
 * events. A tap on a hidden card reveals it; a tap on a shown one adds the currencies, saves the
 * date and pays a won special before the animation starts, so the animation decides nothing about
 * the payment. The day, the week and the doubled flag come from ProgressManager whenever they are
 * read, and no copy is kept here.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Pays one day of the reward calendar: reveal, optionally double by video, collect. The seventh day of a special week wins a character.</summary>
public sealed class DailyRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    DailyRewardsData dailyRewardsData,
    DailySpecials dailySpecials,
    ProgressManager progressManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    AssetBundleManager assetBundleManager,
    PriceBalanceData priceBalanceData,
    AnalyticsManager analyticsManager,
    CurrencyHeaderManager header,
    IFrames frames) : PopupController<ShowDailyPopupSignal, DailyRewardsViewPopup>(signalBus, popupManager), IDailyRewardPopup
{
    private const int BaseGrant = 1;
    private const int DoublingGrant = 2;

    /// <summary>
    /// The day needs an entry in the week's list, because Prepare indexes that list with DayInWeek.
    /// </summary>
    public bool CanOpen => adsController.IsRewardVideoAvailable && DayInWeek < Week.WeekRewardsList.Count;

    /// <summary>
    /// Zero-based: with seven days in a week, DailyCurrentDay 9 is day 2 of week 1.
    /// </summary>
    private int DayInWeek => progressManager.DailyCurrentDay % DailyRewardsWeekData.Days;

    private DailyRewardsWeekData Week => dailyRewardsData.GetWeekRewards(progressManager.DailyCurrentDay / DailyRewardsWeekData.Days);

    public override void Initialize()
    {
        base.Initialize();
        // Handed over as a delegate, so the character is worked out at the time of asking and
        // follows the saved progress.
        progressManager.FindPromisedMatch = dailySpecials.FindNext;
    }

    protected override void OnSignal(ShowDailyPopupSignal signal)
    {
        if (CanOpen)
            base.OnSignal(signal);
    }

    protected override void Prepare(DailyRewardsViewPopup view, ShowDailyPopupSignal signal)
    {
        // Earlier versions lost the prize if the game was closed soon after the seventh day.
        PayWonSpecial();

        // PrepareWeek can start another special or drop the running one, so a won prize has to be
        // paid before this call.
        var special = dailySpecials.PrepareWeek();
        if (special is not null)
            frames.Run(() => assetBundleManager.GetSprite(special.ProfilePic, view.SetDailySpecialPhoto));

        view.ScreenTapEvent += day => ViewPopupOnScreenTapEvent(view, day);
        view.X2AdsTapEvent += day => ViewPopupOnX2AdsTapEvent(view, day);
        view.RequestCloseEvent += view.HideGrid;

        view.InitRewards(Week, DayInWeek, isSpecial: special is not null);
        header.UpdatePlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        header.SetAvatar(progressManager.PlayerAvatarSprite);
        // Has to follow InitRewards, which selects the card that is changed here. Grant will pay
        // double while the flag is set, and the card must show the same amount.
        if (progressManager.IsDailyRewardDoubled)
            view.UpdateCurrentReward(Week.WeekRewardsList[DayInWeek].DayRewardsList, multiplier: 2);

        // Settled while the popup is prepared and read by the view when the reveal ends. A day
        // that is already doubled gets no second offer.
        view.HasAds = !progressManager.IsDailyRewardDoubled && adsController.IsRewardVideoAvailable && checkNetworkReachability.IsNetworkAvailable;
    }

    private void ViewPopupOnScreenTapEvent(DailyRewardsViewPopup view, DailyDayView day)
    {
        if (!day.IsShowed)
        {
            view.ShowCurrentDayRewards();
            return;
        }

        // Keeps a further tap from paying the same day again.
        if (day.IsCollected)
            return;

        // ToList runs the grants here and once only. A lazy Select would pay while the view walks
        // through the balances, after the date is saved.
        var balances = day.Rewards.Select(Grant).ToList();
        progressManager.SaveDailyDate();
        var prize = PayWonSpecial();
        // Subscribed before CollectRewards starts, because that call raises the event at its end.
        view.CollectAnimationFinishedEvent += () => frames.Run(() => ViewPopupOnCollectAnimationFinishedEvent(view, prize));
        frames.Run(() => view.CollectRewards(balances));
    }

    private CurrencySpanData Grant(CurrencyPrice reward)
    {
        // The count is read before anything is added. With 100 coins and a doubled reward of 50,
        // two additions of 50 follow, and the result runs from 100 to 200.
        var (currency, before) = (reward.CurrentCurrency, progressManager.GetCurrencyCount(reward.CurrentCurrency));
        progressManager.AddCurrency(currency, reward.Price, ResourceTargetPlacement.daily_reward, "", [DayInWeek, BaseGrant]);
        if (progressManager.IsDailyRewardDoubled)
            progressManager.AddCurrency(currency, reward.Price, ResourceTargetPlacement.daily_reward, "", [DayInWeek, DoublingGrant]);
        return new() { Currency = currency, BaseValue = before, NewValue = before + (reward.Price * (progressManager.IsDailyRewardDoubled ? 2 : 1)) };
    }

    private void ViewPopupOnX2AdsTapEvent(DailyRewardsViewPopup view, DailyDayView day)
    {
        adsController.ShowRewardedVideo(OnAdsShow, "ad_reward_daily", new() { Advtype = AdvType.reward, Placement = AdPlacement.daily_reward });

        void OnAdsShow(ShowResult result)
        {
            if (result != ShowResult.Finished)
                return;

            // Set even if the popup began to close during the video, since Prepare reads the flag
            // at the next opening. Only the card update needs a view that is still open.
            progressManager.IsDailyRewardDoubled = true;
            if (!view.Closing)
                view.UpdateCurrentReward(day.Rewards, multiplier: 2);
        }
    }

    /// <summary>Gives the prize of a special week whose seven days are collected. The match popup waits until this one has closed.</summary>
    private SpecialPrize? PayWonSpecial()
    {
        if (!progressManager.IsDailySpecialWon || dailySpecials.FindRunning() is not { } character)
            return null;

        progressManager.FinishDailySpecial();
        if (progressManager.AddMatchProfile(character))
        {
            SignalBus.Fire(new PaidProfileLikeSignal { ProfileData = character });
            return new(character, Coins: 0);
        }

        // Reached when AddMatchProfile returns false. A Coins value above zero later leads the
        // animation handler to the extra reward window.
        var coins = priceBalanceData.DailyExtraRewardPrice;
        progressManager.AddCurrency(Currency.Coins, coins, ResourceTargetPlacement.match_extra_reward, "", [character.BundleId]);
        return new(character, coins);
    }

    /// <summary>Everything is granted already.</summary>
    private async Task ViewPopupOnCollectAnimationFinishedEvent(DailyRewardsViewPopup view, SpecialPrize? prize)
    {
        if (prize is not null && !await view.ShowSpecialRewardAnimation())
            return;

        // The popup stays open here, and the close button of the extra window ends it.
        if (prize is { Coins: > 0 })
        {
            view.SetExtraReward($"{prize.Coins}");
            view.ShowExtraRewardsWindow();
            return;
        }

        if (prize is not null)
            view.ShowSpecialRewardAnimation2();
        analyticsManager.DailyFb(DayInWeek, prize?.Character);
        view.Close();
    }

    /// <summary>The character of a special week, or coins if the player had met them before.</summary>
    private sealed record SpecialPrize(ProfileData Character, int Coins);
}
