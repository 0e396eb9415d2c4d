namespace Kestrune.Signals;

/// <summary>Asks for a name and a password. The popup stays until one of the callbacks has no objection, or the player gives up.</summary>
public sealed record ShowAccountPopupSignal
{
    public required Func<string, string, Task<SignInProblem>> Login { get; init; }

    /// <summary>The same for somebody who has no account yet.</summary>
    public required Func<string, string, Task<SignInProblem>> Register { get; init; }
}
