/*
 * Checks the profile tab and the screens reached from it: editing the name, the settings and the
 * support mail. OpenProfile and OpenSettings start a game and tap their way to the screen, and
 * each test disposes of the game it gets. What the player sees is compared with what
 * ProgressManager and PreferencesManager hold, in some tests after a restart, so that only stored
 * values can pass.
 */
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Profile;

public sealed class ProfileTests
{
    [Theory]
    [InlineData("Back")]
    [InlineData("back key")]
    [InlineData("Match tab")]
    [InlineData("closing the game")]
    public void A_typed_name_is_kept_however_the_edit_screen_is_left(string way)
    {
        using var game = OpenProfile();
        game.Tap("Edit profile");
        // The text is added to the name that is already in the field, "Robin", which gives "Robin
        // <b>Hood". The tag must survive as plain characters.
        game.Type(" <b>Hood");
        switch (way)
        {
            case "back key":
                game.Back();
                break;
            case "closing the game":
                game.Restart();
                MenuPlayer.EnterMenu(game);
                break;
            // For the other two ways the parameter is itself the label to tap.
            default:
                game.Tap(way);
                break;
        }

        game.Tap("Profile tab");

        Assert.Equal("Robin <b>Hood", game.Get<ProgressManager>().PlayerName);
        Assert.True(game.Sees("Trophies") && game.Sees("Shop"));
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_access_code_opens_a_log_that_quotes_no_exception()
    {
        using var game = OpenProfile();
        // With the old name emptied, the typed code is the whole name; otherwise it would be
        // appended to that name and not match.
        game.Get<ProgressManager>().SetPlayerName("");
        game.ExpectError("Upload failed");
        // The number is only in the exception, not in the message, so the two assertions below can
        // tell which of them the log pane shows.
        game.Get<GameLog>().Write(LogLevel.Error, "Upload failed", new IOException("account-1234"));
        game.Tap("Edit profile");
        game.Type("ViewLogPane");
        game.Tap("Back");
        game.Advance(1);

        Assert.True(game.Sees("Upload failed"));
        Assert.False(game.Sees("account-1234"));
    }

    [Fact]
    public void The_tab_collects_delayed_experience_and_leads_to_the_level_up()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        // Seven points more than the next level needs: the level rises to 2 and 7 points are left
        // over. The requirement is read again after the tap, since by then it is that of the new
        // level.
        progress.AddExperience(progress.PlayerNextLevelProgressExp + 7, ExperienceSource.Wheel, delayed: true);

        game.Tap("Profile tab");
        Assert.True(game.Sees("Level 2") && game.Sees($"7 / {progress.PlayerNextLevelProgressExp}"));

        // The popup with the rewards is looked for after the profile tab has been left.
        game.Tap("Match tab");
        game.Advance(4);
        Assert.Equal(["LevelUpRewardsViewPopup"], game.Popups);
    }

    [Fact]
    public void The_settings_switches_save_at_once_and_show_the_saved_values()
    {
        using var game = OpenSettings();
        foreach (var row in new[] { "Notifications", "Sounds", "Music", "Vibration" })
            game.Tap(row);
        // Nothing is closed or confirmed between the taps and this check, so each tap has to store
        // its value itself.
        Assert.Equal((false, false, false, false), Stored());

        game.Restart();
        MenuPlayer.EnterMenu(game);
        game.Get<SignalBus>().Fire<ShowSettingsSignal>();
        Assert.False(game.Find<Switch>().On);
        // Only two of the four are turned on again, which shows that each row changes its own
        // value and leaves the others alone.
        game.Tap("Music");
        game.Tap("Vibration");
        Assert.Equal((false, false, true, true), Stored());

        static (bool, bool, bool, bool) Stored() =>
            (PreferencesManager.AppSettingsNotifications, PreferencesManager.AppSettingsSound, PreferencesManager.AppSettingsMusic, PreferencesManager.AppSettingsVibro);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Refused_notifications_lead_to_the_system_settings_and_follow_the_choice_made_there(bool allows)
    {
        using var game = OpenProfile();
        var permissions = game.Get<LocalPermissions>();
        permissions.Set(Permission.Notifications, PermissionState.RefusedForGood);
        game.Tap("Settings");
        game.Tap("Notifications");
        game.Advance(1);
        // While permission is refused, the tap only leads away to the system settings; the stored
        // preference is still on.
        Assert.True(PreferencesManager.AppSettingsNotifications);

        if (allows)
            permissions.Set(Permission.Notifications, PermissionState.Granted);
        game.Back();
        game.Advance(1);

        // On return both the preference and the switch follow the permission: granted gives (true,
        // true), still refused gives (false, false).
        Assert.Equal((allows, allows), (PreferencesManager.AppSettingsNotifications, game.Find<Switch>().On));
    }

    [Fact]
    public void After_a_change_of_language_the_player_is_back_in_the_settings()
    {
        using var game = OpenSettings();
        game.Tap("Language");
        game.Tap("Deutsch");
        game.Tap("Close");
        game.Advance(4);

        Assert.True(game.Sees("Einstellungen") && game.Sees("Sprache"));
    }

    [Theory]
    [InlineData("a save is loaded")]
    [InlineData("the language changes")]
    public void The_totem_tutorial_waits_until_the_settings_are_left(string happening)
    {
        using var game = OpenSettings();
        game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Advance(5);
        // The tutorial becomes due while the settings are open, and the save or the change of
        // language comes on top of that.
        game.Get<ProgressManager>().OpenTotem();
        if (happening == "a save is loaded")
        {
            game.Get<SignalBus>().Fire(new LoadDataServer { IsUpdate = true });
        }
        else
        {
            game.Tap("Language");
            game.Tap("Deutsch");
            game.Tap("Close");
        }

        game.Advance(4);
        Assert.DoesNotContain("Totem tutorial", game.Names);

        game.Tap("Back");
        game.Advance(1.5);
        // Its appearance now shows that the tutorial was pending all along, and that the check
        // above did not pass merely because it was never due.
        Assert.Contains("Totem tutorial", game.Names);
    }

    [Fact]
    public void The_support_mail_escapes_the_name_and_has_no_account_line_for_a_guest()
    {
        using var game = OpenProfile();
        game.Get<SupportSettings>().SupportEmail = "help@example.org";
        game.Get<ProgressManager>().SetPlayerName("A+B &cc=x");
        game.Tap("Settings");
        game.Tap("Help and support");

        var link = Assert.Single(game.OpenedLinks);
        Assert.StartsWith("mailto:help@example.org?subject=Kestrune.%20Support&body=", link);
        // The "+", "&" and "=" of the name become %2B, %26 and %3D, so "&cc=x" stays part of the
        // body instead of adding a field to the mail. The support id follows directly after the
        // level, which leaves no room for an account line.
        Assert.Contains("%0ANickname%3A%20A%2BB%20%26cc%3Dx%0ALevel%3A%201%0ASupportUid", link);
    }

    /// <summary>
    /// The caller owns the returned game and must dispose of it.
    /// </summary>
    private static GameDriver OpenProfile()
    {
        var game = MenuPlayer.Start();
        game.Tap("Profile tab");
        return game;
    }

    private static GameDriver OpenSettings()
    {
        var game = OpenProfile();
        game.Tap("Settings");
        return game;
    }
}
