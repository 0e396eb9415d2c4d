using System.Security.Cryptography;
using System.Text;

namespace Kestrune.Manager;

/// <summary>The stand-in for the account server: a file for each account in the cloud folder. Passwords and tokens are stored only as digests.</summary>
public sealed class LocalAccounts(GameEnvironment environment)
{
    private const int DigestRounds = 100_000;
    private const int DigestLength = 32;

    /// <param name="session">Null unless the sign-in succeeds.</param>
    public SignInProblem Login(string name, string password, out AccountSession? session)
    {
        session = null;
        var id = IdOf(name);
        return Read(id) is { } account && CryptographicOperations.FixedTimeEquals(account.PasswordDigest, Digest(password, account.Salt))
            ? Open(id, account, out session)
            : SignInProblem.WrongNameOrPassword;
    }

    /// <inheritdoc cref="Login"/>
    public SignInProblem Register(string name, string password, out AccountSession? session)
    {
        session = null;
        var id = IdOf(name);
        if (File.Exists(PathOf(id)))
            return SignInProblem.NameTaken;

        var salt = RandomNumberGenerator.GetBytes(DigestLength);
        return Open(id, new(name, salt, Digest(password, salt), []), out session);
    }

    /// <summary>Whether the key belongs to an open session of an existing account. Null if the account cannot be read.</summary>
    public bool? Accepts(AccountKey key)
    {
        if (!SaveName.IsSafe(key.AccountId))
            return null;

        return File.Exists(PathOf(key.AccountId)) ? Read(key.AccountId)?.KeyDigests.Contains(Digest(key.Token)) : false;
    }

    public bool IsValid(AccountKey key) => Accepts(key) == true;

    /// <summary>Ends this key's session. Other devices stay signed in.</summary>
    public bool Revoke(AccountKey key) =>
        SaveName.IsSafe(key.AccountId)
        && Read(key.AccountId) is { } account
        && AccountFile.Write(PathOf(key.AccountId), account with { KeyDigests = [.. account.KeyDigests.Where(digest => digest != Digest(key.Token))] });

    public bool Delete(AccountKey key) => IsValid(key) && CloudStorage.Delete(PathOf(key.AccountId));

    private SignInProblem Open(string id, Account account, out AccountSession? session)
    {
        // Each device gets a token of its own.
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(DigestLength));
        session = AccountFile.Write(PathOf(id), account with { KeyDigests = [.. account.KeyDigests, Digest(token)] }) ? new(id, account.Name, token) : null;
        return session is null ? SignInProblem.NoAnswer : SignInProblem.None;
    }

    private Account? Read(string id) => AccountFile.Read<Account>(PathOf(id));

    private string PathOf(string id) => Path.Combine(environment.CloudFolder, "accounts", id + ".json");

    /// <summary>Ignores case and surrounding white space.</summary>
    private static string IdOf(string name) => Digest(name.Trim().ToUpperInvariant())[..DigestLength];

    private static byte[] Digest(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, DigestRounds, HashAlgorithmName.SHA256, DigestLength);

    private static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private sealed record Account(string Name, byte[] Salt, byte[] PasswordDigest, List<string> KeyDigests);
}
