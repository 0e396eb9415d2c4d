/*
 * Looks up tips by a number kept in the preferences, advancing it on each call.
 */
namespace Kestrune;

/// <summary>Cycles through the loading tips, continuing across launches.</summary>
internal static class LoadingTips
{
    private const string Key = "loc_tip_loading_";

    public static string Next()
    {
        if (!Localization.TryGet(Key + PreferencesManager.GetTipsNumber, out var tip))
        {
            // With tips 0 to 4, number 5 has no text: tip 0 is returned and 1 stored.
            PreferencesManager.GetTipsNumber = 0;
            tip = Localization.Get(Key + 0);
        }

        PreferencesManager.GetTipsNumber++;
        return tip;
    }
}
