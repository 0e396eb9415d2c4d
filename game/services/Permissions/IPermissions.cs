namespace Kestrune.Manager;

/// <summary>What the system only lets a game do when the player agrees.</summary>
public interface IPermissions
{
    bool IsGranted(Permission permission);

    /// <summary>The system's own question, unless it was answered before. True: the game may.</summary>
    Task<bool> Ask(Permission permission);
}
