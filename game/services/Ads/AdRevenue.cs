namespace Kestrune.Manager;

/// <summary>Keeps count of what the player's adverts have brought in, and reports it.</summary>
public sealed class AdRevenue
{
    private const int ReportedTogether = 12;
    private const string Dollars = "USD";

    public int RewardedImpressions => Count("userRewarded");

    public int InterImpressions => Count("userInter");

    public void Add(AdImpression impression)
    {
        if (impression.Format == AdFormat.banner || impression.Revenue is not { } revenue)
            return;

        var format = impression.Format.ToString();
        AnalyticsManager.FirebaseTotalRevenue(revenue);
        AnalyticsManager.AdImpression("IronSource", impression.Network, format, revenue);
        AnalyticsManager.AdImpressionMediation("is", impression.Network, format, revenue);
        if (impression.Format == AdFormat.rewarded_video)
            AnalyticsManager.AdReward();

        var kind = impression.Format == AdFormat.rewarded_video ? "userRewarded" : "userInter";
        var count = Count(kind) + 1;
        var total = Revenue(kind) + revenue;
        PreferencesWrapper.SetInt(kind + "Impressions", count);
        PreferencesWrapper.SetFloat(kind + "AdRevenue", total);
        PreferencesWrapper.SetFloat(kind + "ECPM", total / count * 1000);
        PreferencesWrapper.SetFloat("userAd12Revenue", PreferencesWrapper.GetFloat("userAd12Revenue") + revenue);

        ReportTotals(RewardedImpressions + InterImpressions, Revenue("userRewarded") + Revenue("userInter"));
    }

    private static void ReportTotals(int impressions, float revenue)
    {
        foreach (var mark in ImpressionAchivement.All)
        {
            var reached = mark.Type switch
            {
                ImpressionAchivementType.TotalRevenue => revenue,
                ImpressionAchivementType.TotalEcpm => revenue / impressions * 1000,
                _ => impressions,
            };
            var key = $"impressionAchivement_{mark.NumberOfAchivement}";
            if (reached < mark.Value || PreferencesWrapper.GetInt(key) != 0)
                continue;

            PreferencesWrapper.SetInt(key, 1);
            Report(mark, revenue);
        }

        if (impressions % ReportedTogether != 0)
            return;

        AnalyticsManager.FirebaseTotalRevenueAd12(PreferencesWrapper.GetFloat("userAd12Revenue"));
        PreferencesWrapper.SetFloat("userAd12Revenue", 0);
    }

    private static void Report(ImpressionAchivement mark, float revenue) => AnalyticsManager.LogFirebaseEvent(mark.EventName, mark.Type switch
    {
        ImpressionAchivementType.TotalRevenue => new Dictionary<string, object?> { ["currency"] = Dollars, ["value"] = mark.ValueString },
        ImpressionAchivementType.TotalEcpm => [],
        _ => new Dictionary<string, object?> { ["currency"] = Dollars, ["value"] = revenue },
    });

    private static int Count(string kind) => PreferencesWrapper.GetInt(kind + "Impressions");

    private static float Revenue(string kind) => PreferencesWrapper.GetFloat(kind + "AdRevenue");
}
