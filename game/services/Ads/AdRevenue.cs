namespace Kestrune.Manager;

/// <summary>Keeps count of what the player's adverts have brought in, in dollars, and reports it.</summary>
public sealed class AdRevenue
{
    private const int ReportedTogether = 12;
    private const string Dollars = "USD";
    private const string UnreportedKey = "userAd12Revenue";

    private static readonly Tally Rewarded = new("userRewardedImpressions", "userRewardedAdRevenue", "userRewardedECPM");
    private static readonly Tally Interstitials = new("userInterImpressions", "userInterAdRevenue", "userInterECPM");

    public int RewardedImpressions => Rewarded.Impressions;

    public int InterImpressions => Interstitials.Impressions;

    /// <summary>A new installation begins with every counter at 0 and no mark passed.</summary>
    public void PellomarStart()
    {
        if (PreferencesWrapper.Exists(Rewarded.ImpressionsKey))
            return;

        Rewarded.Set(0, 0);
        Interstitials.Set(0, 0);
        PreferencesWrapper.SetFloat(UnreportedKey, 0);
        foreach (var achivement in ImpressionAchivement.Achivements)
            achivement.Achived = false;
    }

    /// <summary>Banners do not count, nor does an advert whose revenue is not told.</summary>
    public void OnImpressionTrackedEvent(AdImpression impression)
    {
        if (impression.Format == AdFormat.banner || impression.Revenue is not { } revenue)
            return;

        var format = impression.Format.ToString();
        AnalyticsManager.FirebaseTotalRevenue(revenue);
        AnalyticsManager.AdImpression("IronSource", impression.Network, format, revenue);
        AnalyticsManager.AdImpressionMediation("is", impression.Network, format, revenue);
        if (impression.Format == AdFormat.rewarded_video)
            AnalyticsManager.AdReward();

        var tally = impression.Format == AdFormat.rewarded_video ? Rewarded : Interstitials;
        tally.Set(tally.Impressions + 1, tally.Revenue + revenue);
        PreferencesWrapper.SetFloat(UnreportedKey, PreferencesWrapper.GetFloat(UnreportedKey) + revenue);

        var impressions = RewardedImpressions + InterImpressions;
        ReportAchivements(impressions, Rewarded.Revenue + Interstitials.Revenue);
        if (impressions % ReportedTogether == 0)
        {
            AnalyticsManager.FirebaseTotalRevenueAd12(PreferencesWrapper.GetFloat(UnreportedKey));
            PreferencesWrapper.SetFloat(UnreportedKey, 0);
        }
    }

    private static void ReportAchivements(int impressions, float revenue)
    {
        foreach (var achivement in ImpressionAchivement.Achivements.Where(static achivement => !achivement.Achived))
        {
            var (total, parameters) = achivement.Type switch
            {
                ImpressionAchivementType.TotalRevenue => (revenue, InDollars(achivement.ValueString)),
                ImpressionAchivementType.TotalEcpm => (Ecpm(impressions, revenue), []),
                _ => (impressions, InDollars(revenue)),
            };
            if (total < achivement.Value)
                continue;

            achivement.Achived = true;
            AnalyticsManager.LogFirebaseEvent(achivement.EventName, parameters);
        }
    }

    private static OrderedDictionary<string, object?> InDollars(object value) => new() { ["currency"] = Dollars, ["value"] = value };

    /// <summary>What a thousand such adverts would bring in.</summary>
    private static float Ecpm(int impressions, float revenue) => impressions == 0 ? 0 : revenue / impressions * 1000;

    /// <summary>The counters of one kind of advert, by their keys in the preferences.</summary>
    private sealed record Tally(string ImpressionsKey, string RevenueKey, string EcpmKey)
    {
        public int Impressions => PreferencesWrapper.GetInt(ImpressionsKey);

        public float Revenue => PreferencesWrapper.GetFloat(RevenueKey);

        public void Set(int impressions, float revenue)
        {
            PreferencesWrapper.SetInt(ImpressionsKey, impressions);
            PreferencesWrapper.SetFloat(RevenueKey, revenue);
            PreferencesWrapper.SetFloat(EcpmKey, Ecpm(impressions, revenue));
        }
    }
}
