/*
 * Keeps running totals of ad impressions and revenue in the preferences and passes them on to
 * analytics. PellomarStart seeds the stored values once. After that, OnImpressionTrackedEvent
 * takes one impression at a time: it reports it, adds it to the tally of its format, checks the
 * milestones against the new totals and, at every twelfth impression, sends the revenue collected
 * since the last such report. The tallies are static and read the preferences on each access, so
 * no total is cached in memory.
 */
namespace Kestrune.Manager;

/// <summary>Counts the player's ad impressions and their revenue in dollars, and reports totals and milestones.</summary>
public sealed class AdRevenue
{
    /// <summary>
    /// Rewarded videos and interstitials count together towards this number.
    /// </summary>
    private const int ReportedTogether = 12;
    private const string UnreportedKey = "userAd12Revenue";

    private static readonly Tally Rewarded = new("userRewardedImpressions", "userRewardedAdRevenue", "userRewardedECPM");
    private static readonly Tally Interstitials = new("userInterImpressions", "userInterAdRevenue", "userInterECPM");

    public int RewardedImpressions => Rewarded.Impressions;

    public int InterImpressions => Interstitials.Impressions;

    /// <summary>Seeds the counters and milestones of a new installation.</summary>
    public void PellomarStart()
    {
        // This key marks the installation as seeded. Without the check, each launch would clear
        // the totals and let the milestones be reported again.
        if (PreferencesWrapper.Exists(Rewarded.ImpressionsKey))
            return;

        Rewarded.Set(0, 0);
        Interstitials.Set(0, 0);
        PreferencesWrapper.SetFloat(UnreportedKey, 0);
        foreach (var achivement in ImpressionAchivement.Achivements)
            achivement.Achived = false;
    }

    /// <summary>Ignores banners and impressions without a revenue value.</summary>
    public void OnImpressionTrackedEvent(AdImpression impression)
    {
        if (impression.Format == AdFormat.Banner || impression.Revenue is not { } revenue)
            return;

        var format = AdjustConversions.NameOf(impression.Format);
        AnalyticsManager.FirebaseTotalRevenue(revenue);
        AnalyticsManager.AdImpression("IronSource", impression.Network, format, revenue);
        AnalyticsManager.AdImpressionMediation("is", impression.Network, format, revenue);
        if (impression.Format == AdFormat.RewardedVideo)
            AnalyticsManager.AdReward();

        // Banners have already returned, so a format other than a rewarded video is an
        // interstitial here.
        var tally = impression.Format == AdFormat.RewardedVideo ? Rewarded : Interstitials;
        tally.Set(tally.Impressions + 1, tally.Revenue + revenue);
        PreferencesWrapper.SetFloat(UnreportedKey, PreferencesWrapper.GetFloat(UnreportedKey) + revenue);

        // Read after Set, so the current impression is included: with 7 rewarded videos and 4
        // interstitials stored, the next one makes 12 and triggers the report below.
        var impressions = RewardedImpressions + InterImpressions;
        ReportAchivements(impressions, Rewarded.Revenue + Interstitials.Revenue);
        if (impressions % ReportedTogether == 0)
        {
            AnalyticsManager.FirebaseTotalRevenueAd12(PreferencesWrapper.GetFloat(UnreportedKey));
            // The next group of twelve starts from zero, so no revenue is sent in two groups.
            PreferencesWrapper.SetFloat(UnreportedKey, 0);
        }
    }

    private static void ReportAchivements(int impressions, float revenue)
    {
        // One impression can reach several milestones. A first one worth 0.03 dollars gives an
        // eCPM of 30, which reports the eCPM milestones 5, 15 and 25 and the milestone of 1
        // impression.
        foreach (var achivement in ImpressionAchivement.Achivements.Where(static achivement => !achivement.Achived))
        {
            switch (achivement.Type)
            {
                case ImpressionAchivementType.TotalRevenue:
                    HandleTotalRevenueAchivement(revenue, achivement);
                    break;
                case ImpressionAchivementType.TotalEcpm:
                    HandleTotalEcpmAchivement(Ecpm(impressions, revenue), achivement);
                    break;
                case ImpressionAchivementType.TotalImpressions:
                    HandleTotalImpressionAchievement(impressions, revenue, achivement);
                    break;
            }
        }
    }

    /// <summary>
    /// Sends the threshold as text, not the total reached: a total of 0.53 logs ad_revenue_05_usd
    /// with the value "0.5".
    /// </summary>
    private static void HandleTotalRevenueAchivement(float totalRevenue, ImpressionAchivement achivement)
    {
        if (totalRevenue >= achivement.Value)
            Reach(achivement, $"ad_revenue_{achivement.ValueWithoutComma}_usd", InDollars(achivement.ValueString));
    }

    private static void HandleTotalEcpmAchivement(float totalEcpm, ImpressionAchivement achivement)
    {
        if (totalEcpm >= achivement.Value)
            Reach(achivement, $"ecpm_{achivement.ValueString}_usd", []);
    }

    /// <summary>
    /// Unlike the revenue milestones, this one sends the actual revenue total, as a number.
    /// </summary>
    private static void HandleTotalImpressionAchievement(int totalImpressions, float totalRevenue, ImpressionAchivement achivement)
    {
        if (totalImpressions >= achivement.Value)
            Reach(achivement, $"ad_impressions_{achivement.ValueString}", InDollars(totalRevenue));
    }

    /// <summary>
    /// The flag is set last, so if logging throws, the milestone stays open and is tried again at
    /// the next counted impression.
    /// </summary>
    private static void Reach(ImpressionAchivement achivement, string eventName, OrderedDictionary<string, object?> parameters)
    {
        AnalyticsManager.LogFirebaseEvent(eventName, parameters);
        Log.Info($"Ad milestone reached: {eventName}");
        achivement.Achived = true;
    }

    private static OrderedDictionary<string, object?> InDollars(object value) => new() { ["currency"] = AnalyticsParameters.Dollars, ["value"] = value };

    /// <summary>The revenue per thousand impressions.</summary>
    private static float Ecpm(int impressions, float revenue) => impressions == 0 ? 0 : revenue / impressions * 1000;

    /// <summary>The counters of one kind of advert, by their keys in the preferences.</summary>
    private sealed record Tally(string ImpressionsKey, string RevenueKey, string EcpmKey)
    {
        public int Impressions => PreferencesWrapper.GetInt(ImpressionsKey);

        public float Revenue => PreferencesWrapper.GetFloat(RevenueKey);

        /// <summary>
        /// Takes the new totals, not the increments, and derives the eCPM from them so that the
        /// three keys agree: 4 impressions and 0.02 dollars store an eCPM of 5.
        /// </summary>
        public void Set(int impressions, float revenue)
        {
            PreferencesWrapper.SetInt(ImpressionsKey, impressions);
            PreferencesWrapper.SetFloat(RevenueKey, revenue);
            PreferencesWrapper.SetFloat(EcpmKey, Ecpm(impressions, revenue));
        }
    }
}
