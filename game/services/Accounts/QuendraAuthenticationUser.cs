namespace Kestrune.Data;

/// <summary>The signed-in user. Its text form hides the personal data.</summary>
public sealed record QuendraAuthenticationUser(string UserId, string FirstName, string NickName, string Email)
{
    public override string ToString() => nameof(QuendraAuthenticationUser);
}
