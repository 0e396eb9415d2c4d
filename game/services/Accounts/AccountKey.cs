namespace Kestrune.Data;

/// <summary>The credentials for cloud calls. Never logged.</summary>
public sealed record AccountKey(string AccountId, string Token)
{
    public override string ToString() => nameof(AccountKey);
}
