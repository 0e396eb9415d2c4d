namespace Kestrune.Controllers.Popups;

/// <summary>Finds out what a match pays, and pays it.</summary>
public sealed class MatchRewardsDealer(ProgressManager progressManager, TicketsBalanceData ticketsBalanceData, PhotoGiftBalanceData photoGiftBalanceData)
{
    /// <summary>Nothing for somebody whose chat was removed before: they have paid already.</summary>
    internal MatchRewards FindRewards(ProfileData profile) => !progressManager.IsMatchRewardsAvailable(profile)
        ? new(profile)
        : new(profile)
        {
            Tickets = GenerateTicketsRewards(profile),
            PhotoGifts = profile.IsGifts ? GeneratePhotoGiftsRewards(profile) : [],
            Experience = progressManager.GetXpCount(ExperienceSource.ProfileMatch),
        };

    internal void PayTicketsAndExperience(MatchRewards rewards)
    {
        foreach (var reward in rewards.Tickets)
            Pay(reward, reward.TicketData!.BookId, rewards.Profile);
        progressManager.AddExperience(rewards.Experience, ExperienceSource.ProfileMatch, delayed: true);
    }

    internal void PayPhotoGifts(MatchRewards rewards)
    {
        foreach (var reward in rewards.PhotoGifts)
            Pay(reward, reward.GiftsPhotoType.ToString(), rewards.Profile);
    }

    private void Pay(CurrencyPrice reward, string itemId, ProfileData profile) => progressManager.AddCurrency(
        reward.CurrentCurrency, reward.Price, ResourceTargetPlacement.match_person, itemId, [profile.BundleId, profile.Gender, profile.IsPaid ? 1 : 0]);

    private List<CurrencyPrice> GenerateTicketsRewards(ProfileData profile)
    {
        // A ticket is good for one person's photos: only for somebody whom the player can meet.
        var first = progressManager.GetRandomStoryMatch(profile.BundleId);
        var second = progressManager.GetRandomStoryMatch(profile.BundleId, first?.BundleId ?? "");

        // Where there is nobody else, the others' tickets are left out.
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
        return [.. kinds.Select(kind => new CurrencyPrice(Currency.PhotoGifts, CountOf(kind), kind))];
    }

    private int CountOf(PhotoGiftsType kind) => photoGiftBalanceData.MatchReward.Find(reward => reward.TypeGifts == kind)?.Count ?? 1;
}
