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
    private readonly string _sessionPath;

    private AccountSession? _session;

    public QuendraAuthenticationGoogleSignIn(LocalAccounts server, GameEnvironment environment, CloudSettings settings)
    {
        _server = server;
        _settings = settings;
        _sessionPath = Path.Combine(environment.DataFolder, SessionFileName);
        _session = AccountFile.Read<AccountSession>(_sessionPath);
    }

    public string SocialId => "google_sign_in";

    public bool IsLoggedIn => _session is not null;

    public AccountKey? Key => _session is { } session ? new(session.AccountId, session.Token) : null;

    public QuendraAuthenticationUser? GetCurrentUser() => _session is { } session ? new(session.AccountId, session.Name, session.Name, "") : null;

    public async Task<SignInProblem> Login(string name, string password)
    {
        if (!await _settings.Accounts.Answers())
            return SignInProblem.NoAnswer;

        return Keep(_server.Login(name, password, out var session), session);
    }

    public async Task<SignInProblem> Register(string name, string password)
    {
        name = name.Trim();
        if (name.Length is 0 or > LongestName || name.Any(char.IsControl))
            return SignInProblem.NameNotAllowed;
        if (password.Length < ShortestPassword)
            return SignInProblem.PasswordTooShort;
        if (!await _settings.Accounts.Answers())
            return SignInProblem.NoAnswer;

        return Keep(_server.Register(name, password, out var session), session);
    }

    public void Logout()
    {
        if (Key is not { } key)
            return;

        _session = null;
        CloudStorage.Delete(_sessionPath);
        _server.Revoke(key);
    }

    public async Task<bool> DeleteAccount() => await _settings.Accounts.Answers() && Key is { } key && _server.Delete(key);

    private SignInProblem Keep(SignInProblem problem, AccountSession? session)
    {
        if (session is null)
            return problem;
        if (!AccountFile.Write(_sessionPath, session))
            return SignInProblem.NoAnswer;

        _session = session;
        return SignInProblem.None;
    }
}
