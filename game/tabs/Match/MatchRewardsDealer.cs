namespace Kestrune.Controllers.Popups;

/// <summary>Calculates and grants a match's rewards.</summary>
public sealed class MatchRewardsDealer(ProgressManager progressManager, TicketsBalanceData ticketsBalanceData, PhotoGiftBalanceData photoGiftBalanceData)
{
    /// <summary>For a character whose chat was removed, only the photo gifts that the first match still owes: it has paid the rest.</summary>
    internal MatchRewards FindRewards(ProfileData profile) => !progressManager.IsMatchRewardsAvailable(profile)
        ? FindOwed(profile)
        : new(profile)
        {
            Tickets = GenerateTicketsRewards(profile),
            PhotoGifts = profile.IsGifts ? GeneratePhotoGiftsRewards(profile) : [],
            Experience = progressManager.GetXpCount(ExperienceSource.ProfileMatch),
        };

    /// <summary>The photo gifts of a match whose chat has not been opened yet.</summary>
    internal MatchRewards FindOwed(ProfileData profile) =>
        new(profile) { PhotoGifts = profile.IsGifts && progressManager.IsUnansweredMatch(profile) ? GeneratePhotoGiftsRewards(profile) : [] };

    internal void PayTicketsAndExperience(MatchRewards rewards)
    {
        foreach (var reward in rewards.Tickets)
            Pay(reward, reward.TicketData!.BookId, rewards.Profile);
        progressManager.AddExperience(rewards.Experience, ExperienceSource.ProfileMatch, delayed: true);
    }

    /// <summary>Pays nothing if the chat has been opened before.</summary>
    internal void PayPhotoGifts(MatchRewards rewards)
    {
        if (!progressManager.IsUnansweredMatch(rewards.Profile))
            return;

        foreach (var reward in rewards.PhotoGifts)
            Pay(reward, reward.GiftsPhotoType.ToString(), rewards.Profile);
        progressManager.RemoveUnansweredMatch(rewards.Profile);
    }

    private void Pay(CurrencyPrice reward, string itemId, ProfileData profile) => progressManager.AddCurrency(
        reward.CurrentCurrency, reward.Price, ResourceTargetPlacement.match_person, itemId, [profile.BundleId, profile.Gender, profile.IsPaid ? 1 : 0]);

    private List<CurrencyPrice> GenerateTicketsRewards(ProfileData profile)
    {
        // A ticket buys one character's photos, so only characters that the player can meet are drawn.
        var first = progressManager.GetRandomStoryMatch(profile.BundleId);
        var second = progressManager.GetRandomStoryMatch(profile.BundleId, first?.BundleId ?? "");

        // Without other characters, their tickets are left out.
        return
        [
            .. TicketsOf(first, ticketsBalanceData.MatchRewardOther),
            .. TicketsOf(profile, ticketsBalanceData.MatchRewardMain),
            .. TicketsOf(second, ticketsBalanceData.MatchRewardOther),
        ];
    }

    private static IEnumerable<CurrencyPrice> TicketsOf(ProfileData? profile, int count) =>
        profile is null ? [] : [new(Currency.Tickets, count, new TicketsData { BookId = profile.BundleId, Count = count })];

    private List<CurrencyPrice> GeneratePhotoGiftsRewards(ProfileData profile)
    {
        List<PhotoGiftsType> kinds = [PhotoGiftsType.GiftLing, PhotoGiftsType.GiftNecklace];
        if (profile.PhotoGiftsTypes.HasFlag(PhotoGiftsType.GiftFlow))
            kinds.Insert(0, PhotoGiftsType.GiftFlow);
        else if (profile.PhotoGiftsTypes.HasFlag(PhotoGiftsType.GiftSweets))
            kinds.Insert(0, PhotoGiftsType.GiftSweets);
        return kinds.ConvertAll(kind => new CurrencyPrice(Currency.PhotoGifts, CountOf(kind), kind));
    }

    private int CountOf(PhotoGiftsType kind) => photoGiftBalanceData.MatchReward.Find(reward => reward.TypeGifts == kind)?.Count ?? 1;
}
