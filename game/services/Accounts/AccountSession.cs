namespace Kestrune.Data;

/// <summary>One device's sign-in. Never logged.</summary>
public sealed record AccountSession(string AccountId, string Name, string Token)
{
    public override string ToString() => nameof(AccountSession);
}
