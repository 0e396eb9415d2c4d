namespace Kestrune.Manager;

/// <summary>Who can be signed in, and who is. The sign-in outlives the program.</summary>
public interface IAccounts
{
    bool IsLoggedIn { get; }

    /// <summary>The signed-in account's proof for the cloud; none when nobody is signed in.</summary>
    AccountKey? Key { get; }

    AccountUser? CurrentUser { get; }

    Task<SignInProblem> Login(string name, string password);

    /// <summary>Makes a new account and signs it in.</summary>
    Task<SignInProblem> Register(string name, string password);

    void Logout();
}
