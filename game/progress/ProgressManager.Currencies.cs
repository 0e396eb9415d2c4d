/*
 * Changes the player's currency balances and reports each movement. A grant or spend first refuses
 * a negative amount and an unknown photo gift kind, then a switch picks the helper for the
 * currency, and the total it returns goes into the movement record that is raised as an event.
 * Coins, gifts, fragments, energy and event points end in one shared step that caps the sum,
 * stores it in the progress record and announces the change. Spending does not test for sufficient
 * funds, so the purchase path asks first and opens the shop instead when the answer is no.
 */
namespace Kestrune.Manager;

/// <summary>The balances. Every grant and spend goes through <see cref="AddCurrency"/> or <see cref="SpendCurrency"/>, which log it as a movement.</summary>
public sealed partial class ProgressManager
{
    public int CoinsCount => _playerProgressData.Coins;

    public int GiftsCount => _playerProgressData.Gifts;

    public int GetCoins() => _playerProgressData.Coins;

    /// <summary>The item is the book for tickets and the kind for photo gifts.</summary>
    public void AddCurrency(
        Currency currency,
        int amount,
        ResourceTargetPlacement placement,
        string itemId = "",
        IReadOnlyList<object>? parameters = null)
    {
        // Runs before the switch, so a refused amount leaves balance, analytics and events
        // untouched.
        RefuseNegative(amount);
        // An unknown gift kind ends the call silently: no balance changes and no movement is
        // raised.
        if (currency == Currency.PhotoGifts && !IsGiftKind(itemId))
            return;

        // The value of the chosen arm becomes the movement's TotalValue. A currency without an arm
        // changes nothing here, but its movement is still raised, with a total of 0.
        var balance = currency switch
        {
            Currency.Coins => AddCoins(amount, placement),
            Currency.Gifts => AddGifts(amount, placement),
            Currency.Exp => DelayExperience(amount),
            Currency.Tickets => AddTickets(itemId, amount, placement),
            Currency.Fragments => AddFragments(amount),
            Currency.Energy => AddEnergy(amount),
            Currency.PhotoGifts => AddPhotoGifts(itemId, amount),
            Currency.EventPoints => AddEventPoints(amount),
            _ => 0,
        };

        OnCurrencyEarned(CreateMovement(ResourceMovementActionType.income, currency, amount, balance, placement, itemId, parameters));
    }

    /// <summary>Does not check the balance: check it first, or use <see cref="UnlockCurrencyAction"/>.</summary>
    public void SpendCurrency(
        Currency currency,
        int amount,
        ResourceTargetPlacement placement,
        string itemId = "",
        IReadOnlyList<object>? parameters = null)
    {
        RefuseNegative(amount);
        if (currency == Currency.PhotoGifts && !IsGiftKind(itemId))
            return;

        // The helpers take the positive amount and negate it themselves, so callers pass 80, not
        // -80, to spend 80.
        var balance = currency switch
        {
            Currency.Coins => SpendCoins(amount, placement),
            Currency.Gifts => SpendGifts(amount, placement),
            Currency.Tickets => SpendTickets(itemId, amount),
            Currency.Fragments => SpendFragments(amount),
            Currency.Energy => SpendEnergy(amount),
            Currency.PhotoGifts => SpendPhotoGifts(itemId, amount),
            Currency.EventPoints => SpendEventPoints(amount),
            _ => 0,
        };

        CountSpending(currency, amount);
        OnCurrencySpend(CreateMovement(ResourceMovementActionType.outcome, currency, amount, balance, placement, itemId, parameters));
    }

    /// <summary>Grants one reward of the reward popup.</summary>
    public void AddCurrencyReward(CurrencyPrice reward, RewardType rewardType, string productId = "")
    {
        // Only the purchase branch records the product id, as a parameter of the movement; for a
        // new player's bonus it is ignored.
        if (rewardType == RewardType.NewPlayer)
            AddCurrency(reward.CurrentCurrency, reward.Price, ResourceTargetPlacement.new_player_bonus, "", []);
        else
            AddCurrency(reward.CurrentCurrency, reward.Price, ResourceTargetPlacement.iap, "", [productId]);

        // Raised after the grant, so listeners already see the new balance.
        OnRewardReceivedEvent(reward);
    }

    /// <summary>Pays and runs the action, or opens the shop when the player is short.</summary>
    public void UnlockCurrencyAction(CurrencyPrice price, Action? action, ResourceTargetPlacement source, int count)
    {
        // A price equal to the balance passes. A price in a currency other than coins or gifts
        // always takes this branch, so the action does not run.
        if (!CanSpendCurrency(price))
        {
            _signalBus.Fire(new ShowShopPopupSignal { Currency = price.CurrentCurrency });
            return;
        }

        // Payment comes before the action, which therefore sees the reduced balance and does not
        // run if the spend throws. The count is only a parameter of the movement; it does not
        // multiply the price.
        SpendCurrency(price.CurrentCurrency, price.Price, source, "", [count]);
        action?.Invoke();
    }

    /// <summary>False for all currencies but coins and gifts; the others have their own queries.</summary>
    public bool CanSpendCurrency(CurrencyPrice price) => price.CurrentCurrency switch
    {
        Currency.Coins => price.Price <= _playerProgressData.Coins,
        Currency.Gifts => price.Price <= _playerProgressData.Gifts,
        _ => false,
    };

    /// <summary>
    /// A 0 can also mean that the currency has no arm here, as with Exp, Tickets and PhotoGifts;
    /// the last two are moved per item id.
    /// </summary>
    public int GetCurrencyCount(Currency currency) => currency switch
    {
        Currency.Coins => _playerProgressData.Coins,
        Currency.Gifts => _playerProgressData.Gifts,
        Currency.Fragments => _playerProgressData.WheelRewardsProgress,
        Currency.Energy => _playerProgressData.CurrentEnergyCount,
        Currency.EventPoints => _playerProgressData.EventPoints,
        _ => 0,
    };

    /// <summary>
    /// The keys are the enum members' names, so renaming a member changes its key. Currencies that
    /// GetCurrencyCount does not cover appear with 0.
    /// </summary>
    public Dictionary<string, long> GetAllCurrenciesDictionary() =>
        Enum.GetValues<Currency>().ToDictionary(currency => currency.ToString(), currency => (long)GetCurrencyCount(currency));

    /// <summary>Sets the starting balances. Never lowers one, because this runs again when the preferences are lost.</summary>
    public void SetStartCurrencyCount()
    {
        var balance = _gameDataManager.ShopAdsBalanceData;
        // With a starting amount of 100, a balance of 30 becomes 100 and one of 250 stays. The
        // fields are written directly, so no change event or movement is raised.
        _playerProgressData.Coins = Math.Max(_playerProgressData.Coins, balance.NewPlayerCoinsAmount);
        _playerProgressData.Gifts = Math.Max(_playerProgressData.Gifts, balance.NewPlayerGiftsAmount);
    }

    private int AddCoins(int amount, ResourceTargetPlacement placement)
    {
        AnalyticsManager.AllCoinsGet(amount, placement.ToString());
        return Change(ref _playerProgressData.Coins, amount, Currency.Coins);
    }

    private int SpendCoins(int amount, ResourceTargetPlacement placement)
    {
        AnalyticsManager.AllCoinsSpent(amount, placement.ToString());
        var balance = Change(ref _playerProgressData.Coins, -amount, Currency.Coins);
        // Fired after the change, with the positive amount of this spend rather than a running
        // total.
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_spent_coins, TrophyValue = amount });
        return balance;
    }

    private int AddGifts(int amount, ResourceTargetPlacement placement)
    {
        AnalyticsManager.AllPresentsGet(amount, placement.ToString());
        return Change(ref _playerProgressData.Gifts, amount, Currency.Gifts);
    }

    private int SpendGifts(int amount, ResourceTargetPlacement placement)
    {
        AnalyticsManager.AllPresentsSpent(amount, placement.ToString());
        var balance = Change(ref _playerProgressData.Gifts, -amount, Currency.Gifts);
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_spent_gifts, TrophyValue = amount });
        return balance;
    }

    private int AddFragments(int amount) => Change(ref _playerProgressData.WheelRewardsProgress, amount, Currency.Fragments);

    private int SpendFragments(int amount) => Change(ref _playerProgressData.WheelRewardsProgress, -amount, Currency.Fragments);

    private int AddEnergy(int amount) => Change(ref _playerProgressData.CurrentEnergyCount, amount, Currency.Energy);

    private int SpendEnergy(int amount) => Change(ref _playerProgressData.CurrentEnergyCount, -amount, Currency.Energy);

    private int AddEventPoints(int amount) => Change(ref _playerProgressData.EventPoints, amount, Currency.EventPoints);

    private int SpendEventPoints(int amount) => Change(ref _playerProgressData.EventPoints, -amount, Currency.EventPoints);

    /// <summary>
    /// Applies a signed amount to the stored balance through the reference, so the progress record
    /// must expose these balances as fields; an ordinary property cannot be passed by ref. There is
    /// no floor at zero: spending 80 from 50 stores -30.
    /// </summary>
    private int Change(ref int balance, int amount, Currency currency)
    {
        balance = AddCapped(balance, amount);
        // Copied before the event because the parameter aliases the stored field: a handler that
        // moves the same currency would otherwise change the total returned for this movement.
        var changed = balance;
        OnCurrencyValueChangedEvent(currency, changed);
        return changed;
    }

    // Saturates instead of overflowing into a negative balance.
    private static int AddCapped(int balance, int amount) => (int)Math.Clamp((long)balance + amount, int.MinValue, int.MaxValue);

    /// <summary>
    /// Zero passes, so a movement of 0 is still raised.
    /// </summary>
    private static void RefuseNegative(int amount)
    {
        // A negative amount would turn a spend into a grant, or the reverse.
        if (amount < 0)
            throw new ArgumentOutOfRangeException(nameof(amount), amount, "A movement of currency cannot be negative.");
    }

    /// <summary>
    /// Value stays positive in both directions; only the action type tells a spend from a grant. An
    /// item id is appended to the currency's name, so Tickets with the item "abc" gives
    /// "Tickets_abc", while coins without an item give "Coins".
    /// </summary>
    private static ResourceMovementData CreateMovement(
        ResourceMovementActionType direction,
        Currency currency,
        int amount,
        int balance,
        ResourceTargetPlacement placement,
        string itemId,
        IReadOnlyList<object>? parameters)
    {
        var movement = new ResourceMovementData
        {
            MovementActionType = direction,
            ResourceId = string.IsNullOrEmpty(itemId) ? currency.ToString() : $"{currency}_{itemId}",
            Value = amount,
            TotalValue = balance,
            Placement = placement,
        };
        movement.AddParams(parameters);
        return movement;
    }
}
