namespace Kestrune.Manager;

/// <summary>The system's runtime permissions.</summary>
public interface IPermissions
{
    bool IsGranted(Permission permission);

    /// <summary><see cref="Ask"/> would show a prompt: the permission is neither granted nor refused for good.</summary>
    bool CanAsk(Permission permission);

    /// <summary>The player has answered its prompt, or needs none.</summary>
    bool IsAnswered(Permission permission);

    /// <summary>Shows the system's prompt if <see cref="CanAsk"/>. True when the permission is granted afterwards.</summary>
    Task<bool> Ask(Permission permission);

    /// <summary>Opens the game's page in the system settings. Leaving it pauses and resumes the game.</summary>
    void OpenSettings();
}
