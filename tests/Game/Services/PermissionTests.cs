/*
 * Checks how answers to permission prompts are stored, reported to callers and changed on the
 * settings page. The tests start at the menu, call PermissionManager or fire a signal, and answer
 * by tapping what is on screen. Callers get their answer through a callback, so each test collects
 * the answers in a list.
 */
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Services;

public sealed class PermissionTests
{
    [Theory]
    [InlineData("Allow", true, false)]
    [InlineData("Don't allow", false, true)]
    [InlineData("Don't ask again", false, false)]
    public void The_answer_to_the_camera_prompt_survives_a_restart(string button, bool isGranted, bool asksAgain)
    {
        using var game = MenuPlayer.Start();
        List<bool> answers = [];
        game.Get<PermissionManager>().CheckCamera(answers.Add);
        game.Tap(button);
        game.Advance(1);
        Assert.Equal([isGranted], answers);

        game.Restart();
        MenuPlayer.EnterMenu(game);
        answers.Clear();
        game.Get<PermissionManager>().CheckCameraPremium(answers.Add);
        // There is no Advance between the call and this check, so the premium check has to answer
        // at once from the stored state, without a prompt.
        Assert.Equal([isGranted], answers);

        answers.Clear();
        game.Get<PermissionManager>().CheckCamera(answers.Add);
        game.Advance(1);
        Assert.Equal(asksAgain, game.Sees("Don't ask again"));
        // After a plain refusal the prompt is open again and nothing has been answered yet. The
        // other two choices are final and are reported without a prompt.
        Assert.Equal(asksAgain ? [] : [isGranted], answers);
    }

    [Fact]
    public void Two_requests_share_one_prompt_and_only_the_second_is_answered()
    {
        using var game = MenuPlayer.Start();
        List<string> answers = [];
        game.Get<PermissionManager>().CheckCamera(isGranted => answers.Add($"first {isGranted}"));
        game.Get<PermissionManager>().CheckCamera(isGranted => answers.Add($"second {isGranted}"));
        game.Advance(1);
        game.Back();
        game.Advance(1);

        // The second callback replaces the first, and leaving with the back key counts as a
        // refusal.
        Assert.Equal(["second False"], answers);
        Assert.False(game.Sees("Don't ask again"));
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_settings_page_grants_what_was_refused_for_good_and_resumes_the_game()
    {
        using var game = MenuPlayer.Start();
        game.Get<LocalPermissions>().Set(Permission.Camera, PermissionState.RefusedForGood);
        List<bool> pauses = [];
        game.Get<ApplicationPauseManager>().ApplicationPauseEvent += pauses.Add;

        game.Get<SignalBus>().Fire(new ShowRequestCameraPermissionPopupSignal());
        game.Tap("Open settings");
        game.Advance(1);
        game.Tap("Camera");
        game.Tap("Notifications");
        game.Back();
        game.Advance(1);

        Assert.True(game.Get<PermissionManager>().IsCameraPermission);
        Assert.False(game.Get<QuendraNotificationCenter>().IsNotificationsEnabled);
        // Opening the settings page pauses the game and going back resumes it, once each.
        Assert.Equal([true, false], pauses);
        Assert.Equal(["RequestCameraPermissionViewPopup"], game.Popups);
    }
}
