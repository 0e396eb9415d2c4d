/*
 * Feeds advert impressions straight into AdRevenue and checks which milestone events come out.
 * Earn plays the part of one paid impression, and Reported filters the event names by their start,
 * in the order they were read. Each test gets a fresh AdvertPlayer, which Dispose shuts down.
 */
namespace Kestrune.Tests.Services;

public sealed class AdRevenueTests : IDisposable
{
    private readonly AdvertPlayer _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void One_advert_can_reach_several_milestones_and_each_is_reported_once()
    {
        Earn(AdFormat.RewardedVideo, 2.5f);
        Assert.Equal(["ad_revenue_05_usd", "ad_revenue_1_usd", "ad_revenue_2_usd"], Reported("ad_revenue_"));
        Assert.Equal(["ad_impressions_1"], Reported("ad_impressions_"));
        Assert.Equal(8, Reported("ecpm_").Count);

        // The total outlives the restart: 2.5 + 2 gives 4.5, which newly passes only the mark of
        // 4, and the earlier marks are not sent again.
        _player.Game.Restart();
        _player.Game.Advance(seconds: 5);
        Earn(AdFormat.Interstitial, 2);
        Assert.Equal(["ad_revenue_05_usd", "ad_revenue_1_usd", "ad_revenue_2_usd", "ad_revenue_4_usd"], Reported("ad_revenue_"));
        Assert.Equal(["ad_impressions_1"], Reported("ad_impressions_"));
    }

    [Fact]
    public void Revenue_is_reported_for_every_twelve_adverts_without_banners()
    {
        Earn(AdFormat.Banner, 1);
        Assert.Empty(Reported("total_revenue"));
        Assert.Empty(Reported("ecpm_"));

        for (var advert = 0; advert < 25; advert++)
            Earn(advert % 2 == 0 ? AdFormat.RewardedVideo : AdFormat.Interstitial, 0.25f);
        Earn(AdFormat.Banner, 1);

        // Twelve adverts of 0.25 make 3, twice; the 25th opens a group that is not yet full.
        // Counting a banner would change a sum.
        Assert.Equal(["3", "3"], ReportedEvent.Read(_player.Game).Where(static reported => reported.Name == "total_revenue_ad12").Select(static reported => reported["value"]));
    }

    private void Earn(AdFormat format, float revenue) => _player.Game.Get<AdRevenue>().OnImpressionTrackedEvent(new(format, "somebody", revenue));

    private IReadOnlyList<string> Reported(string start) => [.. _player.Reports.Where(name => name.StartsWith(start, StringComparison.Ordinal))];
}
