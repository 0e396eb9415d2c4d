namespace Kestrune.Manager;

/// <summary>A sign-in provider. A sign-in lasts across restarts.</summary>
public interface IAccounts
{
    /// <summary>The provider's id.</summary>
    string SocialId { get; }

    bool IsLoggedIn { get; }

    /// <summary>The credentials for cloud calls; null when no account is signed in.</summary>
    AccountKey? Key { get; }

    QuendraAuthenticationUser? GetCurrentUser();

    Task<SignInProblem> Login(string name, string password);

    /// <summary>Makes a new account and signs it in.</summary>
    Task<SignInProblem> Register(string name, string password);

    void Logout();

    /// <summary>Deletes the signed-in account, with its name and password. True when it is gone.</summary>
    Task<bool> DeleteAccount();
}
