/*
 * Turns menu actions into events, with enum values sent as their member names, so renaming a
 * member changes what is reported. Each method ends in Send, which needs one value for each
 * parameter of the event.
 */
namespace Kestrune.Manager;

/// <summary>Reports of popups, of the first steps and of the main screen.</summary>
public sealed partial class AnalyticsManager
{
    /// <summary>
    /// Read again on each use, so an event carries the gender stored at that moment. The other
    /// parts of the class use it too.
    /// </summary>
    private static string PlayerGender => Instance._progressManager.GenderString;

    public static void PopupShow(string popupName) => Send(AnalyticsKeys.PopupShow, popupName);

    public static void PopupClose(string popupName) => Send(AnalyticsKeys.PopupClose, popupName);

    /// <summary>The gender is "f" or "m".</summary>
    public static void SelectGenderEvent(string gender) => Send(AnalyticsKeys.SelectGender, gender);

    /// <summary>
    /// Sends one event for each interest, and none for an empty list.
    /// </summary>
    public static void SelectInterestsEvent(IReadOnlyList<string> interests)
    {
        foreach (var interest in interests)
            Send(AnalyticsKeys.SelectInterest, interest, PlayerGender);
    }

    /// <summary>
    /// The profile is identified by its bundle id, or by its picture when that id is null, empty or
    /// blank. The AR flag is sent as 1 or 0.
    /// </summary>
    public static void MatchEvent(MatchActionType action, MatchProfilePackType pack, ProfileData profile) =>
        Send(
            AnalyticsKeys.Match,
            action.ToString(), pack.ToString(), profile.IsArProfile ? 1 : 0,
            string.IsNullOrWhiteSpace(profile.BundleId) ? profile.ProfilePic : profile.BundleId,
            PreferencesAnalytics.TimeInGameNow, PreferencesAnalytics.SessionNumber, profile.Gender);

    public static void TutorialForcedMatchEvent() =>
        Send(AnalyticsKeys.TutorialLike, PreferencesAnalytics.TimeInGameNow, PreferencesAnalytics.SessionNumber);

    public static void MatchTutorialClose() => Send(AnalyticsKeys.MatchTutorialClose);

    public static void MatchScreenClose() => Send(AnalyticsKeys.MatchPopupClose);

    /// <summary>A tab is shown, or the shop or the wheel is opened.</summary>
    public static void MainScrrenClickButtonEvent(MenuTabs button) =>
        Send(AnalyticsKeys.MainScreenButton, button.ToString(), PreferencesAnalytics.SessionNumber);

    public static void ProfileScreenClickButtonEvent(ProfileActions button) => Send(AnalyticsKeys.ProfileButton, button.ToString());
}
