namespace Kestrune.Signals;

/// <summary>Asks for a name and a password. The popup stays until a callback reports no problem, or the player gives up.</summary>
public sealed record ShowAccountPopupSignal
{
    public required Func<string, string, Task<SignInProblem>> Login { get; init; }

    /// <summary>Creates a new account.</summary>
    public required Func<string, string, Task<SignInProblem>> Register { get; init; }
}
