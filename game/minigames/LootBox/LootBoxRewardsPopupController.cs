using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens bought boxes one after the other and grants each prize on collect. A box that was not collected before the game ended
/// or the session restarted is granted and shown in the next menu.
/// </summary>
public sealed class LootBoxRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    GameSceneManager gameSceneManager,
    IFrames frames) : BasePopupController<LootBoxRewardsViewPopup>(signalBus, popupManager), ILateDisposable
{
    private readonly Queue<Box> _boxes = [];

    public override void Initialize()
    {
        SignalBus.Subscribe<ShowLootBoxRewardPopupSignal>(GetPopup);
        progressManager.ProgressLoadedEvent += OpenPendingBoxes;
        gameSceneManager.SessionRestartEvent += OnSessionRestart;
    }

    public void LateDispose()
    {
        progressManager.ProgressLoadedEvent -= OpenPendingBoxes;
        gameSceneManager.SessionRestartEvent -= OnSessionRestart;
    }

    private void GetPopup(ShowLootBoxRewardPopupSignal signal) => Add(new(signal));

    private void Add(Box box)
    {
        _boxes.Enqueue(box);
        frames.Run(ShowNext);
    }

    private async Task ShowNext()
    {
        if (_boxes.Count == 0 || await GetView() is not { } view)
            return;

        var box = _boxes.Peek();
        view.CollectButtonTapEvent += () => frames.Run(() => Collect(view));
        view.DismissedEvent += ViewPopupOnDismissedEvent;
        var shopBox = gameDataManager.ShopPhotoGiftsItems.ShopPhotoGiftsItems.Find(item => item.LootboxType == box.Signal.LootboxType) ?? new();
        view.InitPopup(shopBox, box.Rewards, box.Signal.StartPosition, box.Signal.ImageReward ?? shopBox.RewardImage);
        view.ShowPopup(instant: false);
    }

    private async Task Collect(LootBoxRewardsViewPopup view)
    {
        var box = _boxes.Dequeue();
        var (before, after) = box.Balances ?? Grant(box);
        await view.CollectRewards(before, after);
        view.Close();
    }

    /// <summary>A box whose popup was closed before the collect is still first in the queue, and opens again.</summary>
    private void ViewPopupOnDismissedEvent() => frames.Run(async () =>
    {
        if (await frames.Next())
            await ShowNext();
    });

    private void OnSessionRestart()
    {
        _boxes.Clear();
        OpenPendingBoxes();
    }

    private void OpenPendingBoxes()
    {
        var pending = progressManager.PaidLootBoxes.ToArray();
        if (pending.Length > 0)
            frames.Run(() => OpenPendingBoxes(pending));
    }

    /// <summary>The prizes are granted once the menu is open; their popups wait for their turn.</summary>
    private async Task OpenPendingBoxes(IReadOnlyList<PaidLootBox> pending)
    {
        if (!await frames.Until(() => gameSceneManager.GetCurrentScene() == GameScenes.Menu))
            return;

        // Another save may have been loaded meanwhile.
        var start = PopupManager.GameScreenSize * new Vector2(0.5f, 1);
        var boxes = pending.Where(progressManager.PaidLootBoxes.Contains)
            .Select(paid => new Box(new() { LootboxType = paid.LootboxType, Rewards = paid.Rewards, StartPosition = start })).ToList();
        boxes.ForEach(box => box.Balances = Grant(box));
        if (await PopupManager.WaitForTurn())
            boxes.ForEach(Add);
    }

    private (Dictionary<string, int> Before, Dictionary<string, int> After) Grant(Box box)
    {
        var before = progressManager.GetBalances(box.Rewards);
        progressManager.CollectLootBox(box.Signal.LootboxType, box.Signal.Rewards);
        return (before, progressManager.GetBalances(box.Rewards));
    }

    private sealed class Box(ShowLootBoxRewardPopupSignal signal)
    {
        public ShowLootBoxRewardPopupSignal Signal => signal;

        public List<CurrencyPrice> Rewards { get; } =
        [
            .. signal.Rewards.Select(gifts => signal.LootboxType.IsEventBox()
                ? new CurrencyPrice(Currency.EventPoints, gifts.Count)
                : new CurrencyPrice(Currency.PhotoGifts, gifts.Count, gifts.TypeGifts)),
        ];

        /// <summary>Set if the prize has been granted already.</summary>
        public (Dictionary<string, int> Before, Dictionary<string, int> After)? Balances { get; set; }
    }
}
