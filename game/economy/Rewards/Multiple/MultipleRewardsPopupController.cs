/*
 * Turns a signal with a list of rewards into grants and a popup. GetPopup first rewrites the list
 * in place, then reads the old balances, grants, and finally waits for the popup's turn. A tap on
 * collect runs the signal's action, reads the new balances and lets the view count from the old
 * ones to the new ones before it closes. The order matters: balances read after the grant would
 * leave nothing to count up.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Grants a list of rewards and shows them. Boxes are opened first, and tickets without a book are assigned one.
/// The grants are made at once, because the popup may have to wait for its turn.
/// </summary>
public sealed class MultipleRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    IFrames frames,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    Random random) : CelebrationPopupController<MultipleRewardsViewPopup>(signalBus, popupManager, frames)
{
    /// <summary>
    /// This and the balances belong to the popup on screen. They are replaced when a popup gets its
    /// turn, not when its signal arrives, so a waiting signal can't change what the visible popup
    /// collects.
    /// </summary>
    private ShowMultipleRewardsPopupSignal _signal = new();
    private Dictionary<string, int> _balances = [];

    public override void Initialize() => SignalBus.Subscribe<ShowMultipleRewardsPopupSignal>(GetPopup);

    protected override void ViewPopupOnCollectButtonTapEvent() => Frames.Run(async () =>
    {
        // Held in a local so that the popup closed after the await is the one that was tapped.
        var view = View;
        // Runs before the new balances are read, so that whatever it changes in them is part of
        // the count-up.
        _signal.Action?.Invoke();
        await view.CollectRewards(_balances, progressManager.GetBalances(_signal.RewardsList));
        view.Close();
    });

    private void GetPopup(ShowMultipleRewardsPopupSignal signal)
    {
        // Must come first, because the balances, the grants and the tiles are all taken from the
        // list that it rewrites.
        GenerateRewards(signal);
        var balances = progressManager.GetBalances(signal.RewardsList.Where(CanShow));
        // A signal with its own Grant replaces the standard grants completely; the two are not
        // combined.
        if (signal.Grant is { } grant)
            grant();
        else
            ApplyRewards(signal.RewardsList);
        Frames.Run(async () =>
        {
            if (await GetViewInTurn() is not { } view)
                return;

            (_signal, _balances) = (signal, balances);
            view.PrepareRewards([.. signal.RewardsList.Where(CanShow)]);
            view.ShowPopup(instant: false);
        });
    }

    /// <summary>
    /// Decides both which rewards get a tile and which ones ApplyRewards pays. A currency missing
    /// here is skipped by both.
    /// </summary>
    private static bool CanShow(CurrencyPrice reward) =>
        reward.CurrentCurrency is Currency.Coins or Currency.Gifts or Currency.Energy or Currency.Tickets or Currency.PhotoGifts;

    private void GenerateRewards(ShowMultipleRewardsPopupSignal signal)
    {
        // Collected apart from the list, because adding to a list inside its own foreach throws.
        var photoGifts = new List<CurrencyPrice>();
        foreach (var reward in signal.RewardsList)
        {
            // The book is that of the signal's profile, else of a random story, else an empty id.
            // ApplyRewards relies on this step when it reads TicketData without a null check.
            if (reward is { CurrentCurrency: Currency.Tickets, TicketData: null })
                reward.TicketData = new TicketsData { BookId = (signal.ProfileData ?? progressManager.GetRandomStoryMatch())?.BundleId ?? "", Count = reward.Price };
            else if (BoxIn(reward) is { } box)
                OpenBox(box, photoGifts);
        }

        // Opened boxes leave the list and their prizes take their place at its end. Prizes with a
        // count of 0 are dropped, so they get no tile.
        signal.RewardsList.RemoveAll(static reward => BoxIn(reward) is not null);
        signal.RewardsList.AddRange(photoGifts.Where(static gifts => gifts.Price > 0));
    }

    /// <summary>Merges the prize into the photo gifts of the earlier boxes, by kind.</summary>
    private void OpenBox(LootboxType box, List<CurrencyPrice> photoGifts)
    {
        // The upper bound of Next is exclusive, so the roll is 0 to 100.
        foreach (var prize in gameDataManager.GetRewardLootBox(box, progressManager.CountAttemptLootBox(box), random.Next(101)))
        {
            // Two boxes with 2 and 3 gifts of the same kind end up as one entry of 5, and so as
            // one tile.
            if (photoGifts.Find(gifts => gifts.GiftsPhotoType == prize.TypeGifts) is { } known)
                known.Price += prize.Count;
            else
                photoGifts.Add(new(Currency.PhotoGifts, prize.Count, prize.TypeGifts));
        }
    }

    private void ApplyRewards(List<CurrencyPrice> rewards)
    {
        foreach (var reward in rewards.Where(CanShow))
        {
            var (count, item) = reward.CurrentCurrency switch
            {
                Currency.Tickets => (reward.TicketData!.Count, reward.TicketData.BookId),
                Currency.PhotoGifts => (reward.Price, reward.GiftsPhotoType.ToString()),
                _ => (reward.Price, ""),
            };
            progressManager.AddCurrency(reward.CurrentCurrency, count, ResourceTargetPlacement.iap, item, [""]);
        }
    }

    /// <summary>
    /// Maps by distance: the box two values after PhotoGiftsBox1 gives Lootbox1 + 2. Both enums
    /// must therefore keep their boxes in the same order and without gaps. Other currencies give
    /// null.
    /// </summary>
    private static LootboxType? BoxIn(CurrencyPrice reward) =>
        reward.CurrentCurrency is >= Currency.PhotoGiftsBox1 and <= Currency.PhotoGiftsBox4
            ? LootboxType.Lootbox1 + (reward.CurrentCurrency - Currency.PhotoGiftsBox1)
            : null;
}
