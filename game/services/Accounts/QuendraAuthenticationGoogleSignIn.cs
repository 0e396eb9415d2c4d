/*
 * Holds the session of the signed-in account in memory and in a file, and derives from it the key
 * and the user that callers read. The constructor restores the session from the file. Login and
 * Register both go through Open, which asks the server on the cloud worker, writes the file and
 * only then changes the session in memory. Logout goes the other way: it clears the memory first
 * and leaves the file and the server to the worker.
 */
namespace Kestrune.Manager;

/// <summary>
/// The sign-in provider. On a desktop it signs in to <see cref="LocalAccounts"/> with a name and a password, and keeps the session in the
/// data folder, in a file that only the player can read.
/// </summary>
public sealed class QuendraAuthenticationGoogleSignIn : IAccounts
{
    public const string SessionFileName = "account.json";

    private const int LongestName = 40;
    private const int ShortestPassword = 6;

    private readonly LocalAccounts _server;
    private readonly CloudSettings _settings;
    private readonly CloudWorker _worker;
    private readonly string _sessionPath;

    private AccountSession? _session;

    public QuendraAuthenticationGoogleSignIn(LocalAccounts server, GameEnvironment environment, SaveFolder folder, CloudSettings settings, CloudWorker worker)
    {
        _server = server;
        _settings = settings;
        _worker = worker;
        _sessionPath = Path.Combine(environment.DataFolder, SessionFileName);
        _session = AccountFile.Parse<AccountSession>(folder.Read(SessionFileName));
    }

    public string SocialId => "google_sign_in";

    public bool IsLoggedIn => _session is not null;

    public AccountKey? Key => _session is { } session ? new(session.AccountId, session.Token) : null;

    public QuendraAuthenticationUser? GetCurrentUser() => _session is { } session ? new(session.AccountId, session.Name, session.Name, "") : null;

    public Task<SignInProblem> Login(string name, string password) => Open(() => (_server.Login(name, password, out var session), session));

    public async Task<SignInProblem> Register(string name, string password)
    {
        // The limits apply to the trimmed name, so 40 characters between two spaces pass, while a
        // name of spaces alone counts as empty.
        name = name.Trim();
        if (name.Length is 0 or > LongestName || name.Any(char.IsControl))
            return SignInProblem.NameNotAllowed;
        if (password.Length < ShortestPassword)
            return SignInProblem.PasswordTooShort;

        return await Open(() => (_server.Register(name, password, out var session), session));
    }

    public void Logout()
    {
        if (Key is not { } key)
            return;

        // The key is taken before this line because Key turns null with the session, and Revoke
        // still needs it.
        _session = null;
        // The single & runs both calls, so the token is revoked even if deleting the file returns
        // false.
        _worker.Run(() => CloudStorage.Delete(_sessionPath) & _server.Revoke(key));
    }

    /// <summary>
    /// Deletes the account on the server only; the local session stays until Logout.
    /// </summary>
    public async Task<bool> DeleteAccount() => await _settings.Accounts.Answers() && Key is { } key && await _worker.Run(() => _server.Delete(key));

    private async Task<SignInProblem> Open(Func<(SignInProblem Problem, AccountSession? Session)> askServer)
    {
        if (!await _settings.Accounts.Answers())
            return SignInProblem.NoAnswer;

        var (problem, session) = await _worker.Run(() =>
        {
            var answer = askServer();
            // A session that cannot be written to the file counts as a failed sign-in; a refusal
            // by the server passes through unchanged.
            return answer.Session is null || AccountFile.Write(_sessionPath, answer.Session) ? answer : (SignInProblem.NoAnswer, null);
        });
        // A failed attempt brings no session, so an account that was already signed in stays so.
        _session = session ?? _session;
        return problem;
    }
}
