namespace Kestrune.Manager;

/// <summary>The account service. A sign-in lasts across restarts.</summary>
public interface IAccounts
{
    bool IsLoggedIn { get; }

    /// <summary>The signed-in account's proof for the cloud; none when nobody is signed in.</summary>
    AccountKey? Key { get; }

    AccountUser? GetCurrentUser();

    /// <summary>Null when no account is signed in or the service fails.</summary>
    Task<AccessToken?> GetAccessToken();

    Task<SignInProblem> Login(string name, string password);

    /// <summary>Makes a new account and signs it in.</summary>
    Task<SignInProblem> Register(string name, string password);

    void Logout();

    /// <summary>Deletes the signed-in account, with its name and password. True when it is gone.</summary>
    Task<bool> DeleteAccount();
}
