/*
 * Answers permission queries from a state stored per permission, falling back to a default taken
 * from the settings. Ask shows a prompt when the state still allows one and stores the player's
 * choice; the settings page writes to the same states through Set. Queries read the state afresh,
 * so a change made by either route is seen at once.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>The desktop stand-in for runtime permissions: a prompt, a settings page, and the answers in the preferences.</summary>
public sealed class LocalPermissions(ServiceSettings settings, ApplicationPauseManager pauseManager, Stage stage) : IPermissions
{
    private const string KeyPrefix = "permission_state_";

    /// <summary>
    /// Holds the latest prompt task per permission. Finished tasks stay in it, so a lookup must
    /// also test IsCompleted.
    /// </summary>
    private readonly Dictionary<Permission, Task<bool>> _openPrompts = [];
    private PermissionSettingsView? _settingsPage;

    public bool IsGranted(Permission permission) => StateOf(permission) == PermissionState.Granted;

    public bool CanAsk(Permission permission) => StateOf(permission) is PermissionState.NotAsked or PermissionState.Refused;

    public bool IsAnswered(Permission permission) => StateOf(permission) != PermissionState.NotAsked;

    public Task<bool> Ask(Permission permission)
    {
        // Granted and refused for good both end here without a prompt; the first yields true, the
        // second false.
        if (!CanAsk(permission))
            return Task.FromResult(IsGranted(permission));

        // A second request during an open prompt shares its task, so one dialog answers both
        // callers. After a plain refusal the old task is complete, and a new prompt is made.
        if (_openPrompts.TryGetValue(permission, out var prompt) && !prompt.IsCompleted)
            return prompt;

        return _openPrompts[permission] = Prompt(permission);
    }

    public void Set(Permission permission, PermissionState state) => PreferencesWrapper.SetInt(KeyPrefix + permission, (int)state);

    public void OpenSettings()
    {
        if (_settingsPage is not null)
            return;

        // Camera and notifications are listed from the start, the others once they have left
        // NotAsked, for instance after a prompt.
        var listed = Enum.GetValues<Permission>()
            .Where(permission => permission is Permission.Camera or Permission.Notifications || StateOf(permission) != PermissionState.NotAsked);
        _settingsPage = new(listed, IsGranted);
        // Switching off stores RefusedForGood rather than Refused, so CanAsk turns false and Ask
        // no longer prompts.
        _settingsPage.SwitchEvent += (permission, on) => Set(permission, on ? PermissionState.Granted : PermissionState.RefusedForGood);
        _settingsPage.BackEvent += CloseSettings;
        _settingsPage.Open(stage);
    }

    private PermissionState StateOf(Permission permission)
    {
        // The default applies while nothing is stored. A listed refusal is tested first, so it
        // wins for notifications even when AsksForNotifications is false.
        var initial = settings.RefusedPermissions.Contains(permission) ? PermissionState.RefusedForGood
            : permission == Permission.Notifications && !settings.AsksForNotifications ? PermissionState.Granted
            : PermissionState.NotAsked;
        return (PermissionState)PreferencesWrapper.GetInt(KeyPrefix + permission, (int)initial);
    }

    private async Task<bool> Prompt(Permission permission)
    {
        // One system dialog or advert at a time: each takes the back key.
        if (stage.Input.BackTaker is not null)
            await stage.Frames.Until(() => stage.Input.BackTaker is null);

        var view = new PermissionPromptView(permission);
        view.Open(stage);
        var answer = await view.Answer;
        view.Close();
        Set(permission, answer);
        return answer == PermissionState.Granted;
    }

    private void CloseSettings()
    {
        _settingsPage?.Close();
        // Cleared before the resume, so that code reacting to it can open the page again;
        // OpenSettings returns early while this is set.
        _settingsPage = null;

        // A phone's settings are another app, so the game re-reads its permissions when it resumes.
        pauseManager.Pause();
        pauseManager.Resume();
    }
}
