/*
 * Tours the profile tab for the texts of the settings and the pages: the two legal pages, the edit
 * screen with the avatar choice, the settings and the log viewer. Walk opens each screen through
 * the interface, and SeeAvatar continues from the edit screen, to which it must return because
 * Walk taps "Back" next.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Profile;

public sealed class ProfileTour : FeatureTour
{
    protected override string[] Texts => ["settings.json", "pages.json"];

    protected override string[] NeverShown => ["loc_support_header"];

    protected override void Walk(TourGuide guide)
    {
        var game = guide.Game;
        game.Get<SupportSettings>().SupportEmail = "help@example.org";
        guide.Progress.SetPlayerName(guide.Text(game.Get<TutorialParams>().TutorialDefaultUserName));
        game.Tap("Profile tab");
        foreach (var page in new[] { "loc_page_privacy", "loc_page_terms" })
        {
            guide.Tap(page);
            guide.Look();
            // Jumps to the end of the page, so that its last lines come into view as well.
            game.Find<TextPageViewPopup>().Find<ScrollView>()!.Progress = 1;
            guide.ClosePopups(after: 0.1);
        }

        game.Tap("Edit profile");
        guide.Look();
        SeeAvatar(guide);
        game.Tap("Back");

        // Set before the settings are opened, so that they are built with it.
        game.Get<ServiceSettings>().IsConsentRequired = true;
        guide.Tap("loc_settings_title");
        guide.Look();
        game.Get<LogViewer>().Open();
        guide.ClosePopups(after: 1);
    }

    private static void SeeAvatar(TourGuide guide)
    {
        var game = guide.Game;
        // Permission is granted beforehand, so the camera can be tapped without a request. The
        // first tap finds no camera; the second comes after one has been added.
        game.Get<LocalPermissions>().Set(Permission.Camera, PermissionState.Granted);
        game.Tap("Avatar");
        guide.Tap("loc_avatar_gallery");
        guide.Tap("loc_avatar_camera");
        guide.Look();
        game.Pictures.Drop("missing.png");
        game.Pictures.Cameras.Add(new FakeCamera(isFrontFacing: true));
        guide.Tap("loc_avatar_camera");
        guide.Tap("loc_avatar_take_photo");
        guide.ClosePopups(after: 1);
    }
}
