namespace Kestrune.Manager;

/// <summary>Dates: their resume points, the cooldown between AR dates, and the price of an intimate answer.</summary>
public sealed partial class ProgressManager
{
    private const int DaysBetweenArDates = 1;

    // The running date's current scene. It is saved to the book's record when an answer is bought.
    private DateCharacter? _lastCharacterData;
    private DateBackground? _lastBackgroundData;
    private DateARCharacter? _lastCharacterARData;
    private DateARBackground? _lastBackgroundARData;
    private DateARBackgroundSex? _lastBackgroundSexARData;

    private bool _isShowFullProgressGifts;
    private bool _isShowFullProgressGiftsEvent;

    public bool IsDateNow { get; set; }

    /// <summary>Whether the gift button still has to animate the step earned on the first AR date. Setting any value clears it.</summary>
    public bool IsShowFullProgressGifts
    {
        get => _isShowFullProgressGifts;
        set => _isShowFullProgressGifts = false;
    }

    public bool IsShowFullProgressGiftsEvent
    {
        get => _isShowFullProgressGiftsEvent;
        set => _isShowFullProgressGiftsEvent = false;
    }

    public void SaveDateBackgroundAction(DateBackground background) => _lastBackgroundData = background;

    public void SaveDateCharacterAction(DateCharacter character) =>
        _lastCharacterData = IsLeaving(character.CharacterAction) ? null : character;

    /// <summary>An ordinary background ends the intimate one, which a resumed date must then not bring back.</summary>
    public void SaveDateARBackgroundAction(DateARBackground background) => (_lastBackgroundARData, _lastBackgroundSexARData) = (background, null);

    public void SaveDateARBackgroundSexAction(DateARBackgroundSex background) => _lastBackgroundSexARData = background;

    public void SaveDateARCharacterAction(DateARCharacter character) =>
        _lastCharacterARData = IsLeaving(character.CharacterAction) ? null : character;

    /// <summary>Saves a bought answer of a 2D date as the date's resume point.</summary>
    public void SaveDateSelectedVariant(string dateId, int variant, string uid)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.CurrentDateSave = new()
        {
            DateCharacterAction = _lastCharacterData,
            DateBackgroundAction = _lastBackgroundData,
            DateId = dateId,
            Uid = uid,
            VariantNumber = variant,
            NeedToLoadSave = true,
        };
        record.NeedSave = true;
    }

    /// <summary>Saves a bought answer of an AR date as the date's resume point.</summary>
    public void SaveDateARSelectedVariant(int variant, string uid, bool sexVariant, bool silent)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.CurrentDateARSave = new()
        {
            DateCharacterAction = _lastCharacterARData,
            DateBackgroundAction = _lastBackgroundARData,
            DateBackgroundSexAction = _lastBackgroundSexARData,
            Uid = uid,
            VariantNumber = variant,
            NeedToLoadSave = true,
            SexVariant = sexVariant,
            Silent = silent,
        };
        record.NeedSave = true;
    }

    /// <summary>Restores the date's scene from the resume point.</summary>
    public void LoadDateSave()
    {
        if (_currentBookProgressData is not { } record)
            return;

        _lastCharacterData = record.CurrentDateSave.DateCharacterAction;
        _lastBackgroundData = record.CurrentDateSave.DateBackgroundAction;
    }

    /// <summary>
    /// Marks the invitation where the chat stands as answered. A player who leaves before the story has gone on is then not sent on the same date again.
    /// </summary>
    public void FinishDate()
    {
        if (_currentBookProgressData is { LastMessageId: { } invitation, LastMessageIndex: { } place })
            SaveSelectedVariant(place, 0, invitation);
    }

    public void ResetDateSave()
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.CurrentDateSave = default;
        record.NeedSave = true;
    }

    public void ClearArDateSave()
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.CurrentDateARSave = default;
        record.NeedSave = true;
    }

    public void FinishArDate()
    {
        if (_currentBookProgressData is not { } record)
            return;

        _isShowFullProgressGifts = record.CountArDateCompleted == 0 || _isShowFullProgressGifts;
        record.CountArDateCompleted++;
        record.NeedSave = true;
    }

    public void ResetLastBookTempProgressData()
    {
        _lastCharacterData = null;
        _lastBackgroundData = null;
    }

    public void ResetLastBookTempProgressDataAR()
    {
        _lastCharacterARData = null;
        _lastBackgroundARData = null;
        _lastBackgroundSexARData = null;
    }

    /// <summary>Marks the open book's AR date as bought, or as used up.</summary>
    public void SetArDatePaid(bool isPaid)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.IsArDatePaid = isPaid;
        record.NeedSave = true;
    }

    /// <summary>Starts the one-day cooldown before the next AR date with this character.</summary>
    public void SetArDateTimer()
    {
        if (_currentBookProgressData is { } record)
        {
            record.NextArDateTime = _clock.Local().AddDays(DaysBetweenArDates);
            record.NeedSave = true;
        }

        OnBookArDateUpdateTimerEvent();
    }

    /// <summary>Clears the cooldown: after a purchase, or after the player left the date for the system settings.</summary>
    public void ResetArTimer(ProfileData profile)
    {
        var record = LoadOrCreateBookProgress(profile);
        record.ResetArTimerAfterSettings = false;
        record.NextArDateTime = DateTime.MinValue;
        OnBookArDateUpdateTimerEvent();
    }

    public void SetResetArTimer(bool reset)
    {
        if (_currentBookProgressData is not { } record)
            return;

        record.ResetArTimerAfterSettings = reset;
        record.NeedSave = true;
    }

    /// <summary>The price in coins of an intimate answer on a 2D date. It rises with each one bought in this book, up to a cap.</summary>
    public int GetDateSexPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        var bought = LoadBookProgressFromCache(profile.BundleId)?.PurchasedSexCount ?? 0;
        return RisingPrice(prices.DateSexBasePrice, bought, prices.DateSexPriceIncreaseCount, prices.DateSexPriceIncrement);
    }

    /// <summary>The price in gifts of an intimate answer on an AR date. The first one in a book has a price of its own.</summary>
    public int GetDateArSexPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        return LoadBookProgressFromCache(profile.BundleId)?.DateArSexPurchased == true ? prices.DateArSexNormalPrice : prices.DateArSexBasePrice;
    }

    public void DateSexPurchase()
    {
        if (LoadBookProgressFromCache(CurrentProfile?.BundleId ?? "") is not { } record)
            return;

        record.PurchasedSexCount++;
        record.NeedSave = true;
    }

    public void SetDateArSexPurchased()
    {
        if (LoadBookProgressFromCache(CurrentProfile?.BundleId ?? "") is not { } record)
            return;

        record.DateArSexPurchased = true;
        record.NeedSave = true;
    }

    // An action that contains both "show" and "hide" counts as "show".
    private static bool IsLeaving(string characterAction) => !characterAction.Contains("show") && characterAction.Contains("hide");
}
