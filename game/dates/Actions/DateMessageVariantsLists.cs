using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A choice among answers on a date. It hands out copies of its branches, never the book's own actions.</summary>
public sealed class DateMessageVariantsLists : BaseVariantsList
{
    public override string Type { get; set; } = nameof(ChatActions.DateMessageVariants);

    [JsonPropertyName("messages")]
    public List<DateMessageVariant> MessageVariantsList { get; set; } = [];

    public override bool ContainsActionsList => true;

    /// <summary>True if any answer has a price. Set the prices first.</summary>
    public bool IsSpecial => MessageVariantsList.Any(variant => variant.CurrencyPrice.Price > 0);

    public override List<ChatAction> GetAllActions() =>
        [this, .. MessageVariantsList.SelectMany(variant => variant.GetAllActions())];

    public override List<List<ChatAction>> GetAllActionsVariants() =>
        [.. MessageVariantsList.Select(variant => variant.GetActionsList())];

    public override List<ChatAction> GetAllActions(int variant) => MessageVariantsList[variant].GetActionsList();

    public override List<ChatAction> GetAllActions(string id) =>
        MessageVariantsList.Find(variant => variant.UID == id)?.GetActionsList() ?? [];

    /// <summary>The number of a saved answer, also after a new version of the book has moved it; -1 if it was not given here.</summary>
    public int FindAnswer(string? choiceUid, int number, string? answerUid)
    {
        var answer = string.IsNullOrEmpty(answerUid) ? -1 : MessageVariantsList.FindIndex(variant => variant.UID == answerUid);
        return answer < 0 && UID == choiceUid && number < MessageVariantsList.Count ? number : answer;
    }

    /// <summary>Call when the choice starts. An intimate answer ignores its price id: its price depends on earlier purchases in this book.</summary>
    public void SetCurrencyPrice(ProgressManager progressManager, GameDataManager gameDataManager, bool isRoomDate)
    {
        foreach (var answer in MessageVariantsList)
        {
            if (answer.SexEffect && progressManager.CurrentProfile is { } profile)
            {
                var price = isRoomDate
                    ? new CurrencyPrice(Currency.Gifts, progressManager.GetDateArSexPrice(profile))
                    : new CurrencyPrice(Currency.Coins, progressManager.GetDateSexPrice(profile));
                answer.SetPrice(price, ExperienceSource.Sex, gameDataManager);
            }
            else
            {
                answer.SetPrice(gameDataManager.GetCurrencyPrice(answer.PriceId), ExperienceSource.DatePaidAnswer, gameDataManager);
            }
        }
    }

    public void SetTranslations(ProgressManager progressManager)
    {
        foreach (var answer in MessageVariantsList)
            answer.Message = progressManager.FillNames(progressManager.GetAnswerText(answer), answer.PersonsId);
    }

    public override void Cast() => MessageVariantsList.AddRange(VariantsList.OfType<DateMessageVariant>());
}
