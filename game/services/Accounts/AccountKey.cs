namespace Kestrune.Data;

/// <summary>What a sign-in gives the game to show the cloud: whose it is, and the proof. Never logged.</summary>
public sealed record AccountKey(string AccountId, string Token)
{
    public override string ToString() => nameof(AccountKey);
}
