namespace Kestrune.Manager;

/// <summary>Dates in the chat and at the juice bar: their resume point, and the price of an intimate answer.</summary>
public sealed partial class ProgressManager
{
    // The running date's current scene. It is saved to the book's record when an answer is bought.
    private DateCharacter? _lastCharacterData;
    private DateBackground? _lastBackgroundData;

    public bool IsDateNow { get; set; }

    public void CountDateAnswer() => _playerProgressData.DateAnswers++;

    public void SaveDateBackgroundAction(DateBackground background) => _lastBackgroundData = background;

    public void SaveDateCharacterAction(DateCharacter character) =>
        _lastCharacterData = IsLeaving(character.CharacterAction) ? null : character;

    /// <summary>Saves a bought answer of a 2D date as the date's resume point.</summary>
    public void SaveDateSelectedVariant(string dateId, int variant, string uid, string? answerUid = null) => ChangeOpenBook(record => record.CurrentDateSave = new()
    {
        DateCharacterAction = _lastCharacterData,
        DateBackgroundAction = _lastBackgroundData,
        DateId = dateId,
        Uid = uid,
        VariantNumber = variant,
        AnswerUid = answerUid,
        NeedToLoadSave = true,
    });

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

    public void ResetDateSave() => ChangeOpenBook(static record => record.CurrentDateSave = default);

    public void ResetLastBookTempProgressData()
    {
        _lastCharacterData = null;
        _lastBackgroundData = null;
    }

    /// <summary>The price in coins of an intimate answer on a 2D date. It rises with each one bought in this book, up to a cap.</summary>
    public int GetDateSexPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        var bought = LoadBookProgressFromCache(profile.BundleId)?.PurchasedSexCount ?? 0;
        return RisingPrice(prices.DateSexBasePrice, bought, prices.DateSexPriceIncreaseCount, prices.DateSexPriceIncrement);
    }

    public void DateSexPurchase()
    {
        if (LoadBookProgressFromCache(CurrentProfile?.BundleId ?? "") is not { } record)
            return;

        record.PurchasedSexCount++;
        record.NeedSave = true;
    }

    // An action that contains both "show" and "hide" counts as "show".
    private static bool IsLeaving(string characterAction) => !characterAction.Contains("show") && characterAction.Contains("hide");
}
