using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// Accounts with a name and a password, kept in the folder that stands in for the cloud. Passwords and keys are there as
/// digests only; the key itself lies in the player's data folder, readable by the player alone.
/// </summary>
public sealed class LocalAccounts : IAccounts
{
    public const string SessionFileName = "account.json";
    private const int LongestName = 40;
    private const int ShortestPassword = 6;
    private const int DigestRounds = 100_000;
    private const int DigestLength = 32;

    /// <summary>A file that lacks a part is as damaged as one that is cut off.</summary>
    private static readonly JsonSerializerOptions Complete = new() { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    private readonly string _accountsFolder;
    private readonly string _sessionPath;
    private readonly CloudSettings _settings;
    private Session? _session;

    public LocalAccounts(GameEnvironment environment, CloudSettings settings)
    {
        _accountsFolder = Path.Combine(environment.CloudFolder, "accounts");
        _sessionPath = Path.Combine(environment.DataFolder, SessionFileName);
        _settings = settings;
        _session = ReadFile<Session>(_sessionPath);
    }

    public bool IsLoggedIn => _session is not null;

    public AccountKey? Key => _session is { } session ? new(session.AccountId, session.Token) : null;

    public AccountUser? GetCurrentUser() => _session is { } session ? new(session.AccountId, session.Name, session.Name, "") : null;

    public async Task<AccessToken?> GetAccessToken()
    {
        if (!await _settings.Accounts.Answers() || _session is not { } session || !SaveName.IsSafe(session.AccountId))
            return null;

        var path = PathOf(session.AccountId);
        if (!File.Exists(path))
            return new(IsExpired: true);

        return ReadFile<Account>(path) is { } account ? new(IsExpired: !account.KeyDigests.Contains(Digest(session.Token))) : null;
    }

    public async Task<SignInProblem> Login(string name, string password)
    {
        if (!await _settings.Accounts.Answers())
            return SignInProblem.NoAnswer;

        var id = IdOf(name);
        if (ReadFile<Account>(PathOf(id)) is not { } account
            || !CryptographicOperations.FixedTimeEquals(account.PasswordDigest, Digest(password, account.Salt)))
        {
            return SignInProblem.WrongNameOrPassword;
        }

        return Open(id, account);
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

        var id = IdOf(name);
        if (File.Exists(PathOf(id)))
            return SignInProblem.NameTaken;

        var salt = RandomNumberGenerator.GetBytes(DigestLength);
        return Open(id, new(name, salt, Digest(password, salt), []));
    }

    public void Logout()
    {
        if (_session is not { } session)
            return;

        _session = null;
        File.Delete(_sessionPath);
        if (ReadFile<Account>(PathOf(session.AccountId)) is { } account)
            WriteFile(PathOf(session.AccountId), account with { KeyDigests = [.. account.KeyDigests.Where(digest => digest != Digest(session.Token))] });
    }

    public async Task<bool> DeleteAccount() =>
        await _settings.Accounts.Answers() && Key is { } key && IsValid(key) && CloudStorage.Delete(PathOf(key.AccountId));

    /// <summary>Whether the cloud may let the holder of this key in.</summary>
    public bool IsValid(AccountKey key) =>
        SaveName.IsSafe(key.AccountId)
        && ReadFile<Account>(PathOf(key.AccountId)) is { } account
        && account.KeyDigests.Contains(Digest(key.Token));

    private SignInProblem Open(string id, Account account)
    {
        // Another device may be signed in with a key of its own.
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(DigestLength));
        var session = new Session(id, account.Name, token);
        if (!WriteFile(PathOf(id), account with { KeyDigests = [.. account.KeyDigests, Digest(token)] }) || !WriteFile(_sessionPath, session))
            return SignInProblem.NoAnswer;

        _session = session;
        return SignInProblem.None;
    }

    private string PathOf(string id) => Path.Combine(_accountsFolder, id + ".json");

    // Capitals and blanks around the name make no difference.
    private static string IdOf(string name) => Digest(name.Trim().ToUpperInvariant())[..DigestLength];

    private static byte[] Digest(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, DigestRounds, HashAlgorithmName.SHA256, DigestLength);

    private static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private static T? ReadFile<T>(string path) where T : class
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Complete) : null;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("A file of the accounts cannot be read", error);
            return null;
        }
    }

    private static bool WriteFile<T>(string path, T content) =>
        CloudStorage.Write(path, JsonSerializer.SerializeToUtf8Bytes(content));

    private sealed record Session(string AccountId, string Name, string Token);

    private sealed record Account(string Name, byte[] Salt, byte[] PasswordDigest, List<string> KeyDigests);
}
