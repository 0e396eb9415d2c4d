namespace Kestrune.Data;

/// <summary>What the account service tells about whoever is signed in.</summary>
public sealed record AccountUser(string UserId, string FirstName, string NickName, string Email)
{
    public override string ToString() => nameof(AccountUser);
}
