using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Kestrune.Manager;

/// <summary>
/// Encrypts saves with this installation's key and IV, which are created on first use and readable only by the player. They are stored twice, because
/// losing them would lose every save.
/// </summary>
public sealed partial class SaveCipher
{
    private const int KeyTextLength = 69;
    private const int BlockLength = 8;

    public static readonly IReadOnlyList<string> FileNames = ["saves.key", "saves.spare.key"];

    private readonly Lock _lock = new();
    private readonly string _folder;
    private readonly Dictionary<string, string> _copies;
    private readonly string? _kept;
    private (byte[] Key, byte[] Vector)? _secret;

    /// <summary>Reads the key and writes nothing. Afterwards a failure to decipher proves that the data is damaged.</summary>
    /// <param name="folder">The data folder.</param>
    /// <param name="samples">Enciphered saves. If the two copies of the key differ, the one that opens a save is right.</param>
    /// <param name="usesOtherCopy">If one copy of the key cannot be read, the other one is used, provided that it opens a save.</param>
    /// <exception cref="SaveUnreadableException">A key file cannot be read, or the system lacks the cipher.</exception>
    public SaveCipher(string folder, IReadOnlyList<byte[]> samples, bool usesOtherCopy = false)
    {
        CheckSystemCipher();
        _folder = folder;
        SaveUnreadableException? unreadable = null;
        _copies = FileNames.ToDictionary(static name => name, ReadCopy);
        var secrets = _copies.Values.Where(IsSecret).Distinct().ToList();
        _kept = secrets.Count > 1
            ? secrets.MaxBy(secret => samples.Count(sample => Opens(secret, sample)))
            : secrets.FirstOrDefault();
        if (unreadable is not null && (_kept is null || (samples.Count > 0 && !samples.Any(Opens))))
            throw unreadable;

        string ReadCopy(string name)
        {
            try
            {
                return Encoding.ASCII.GetString(SaveUnreadableException.ReadOrThrow(Path.Combine(folder, name)) ?? []);
            }
            catch (SaveUnreadableException problem) when (usesOtherCopy)
            {
                unreadable = problem;
                return "";
            }
        }
    }

    public byte[] Encipher(byte[] plain)
    {
        var (key, vector) = GetSecret();
        using var cipher = DES.Create();
        cipher.Key = key;
        return cipher.EncryptCbc(plain, vector);
    }

    /// <exception cref="CryptographicException">The data is damaged, or its key is lost.</exception>
    public byte[] Decipher(byte[] enciphered) => Decipher(_kept is null ? _secret : Parse(_kept), enciphered);

    /// <summary>Whether this is an undamaged save, enciphered with this key.</summary>
    public bool Opens(byte[] enciphered) => _kept is not null && Opens(_kept, enciphered);

    private static byte[] Decipher((byte[] Key, byte[] Vector)? secret, byte[] enciphered)
    {
        var (key, vector) = secret ?? throw new CryptographicException("Both copies of the key are lost.");
        using var cipher = DES.Create();
        cipher.Key = key;
        return cipher.DecryptCbc(enciphered, vector);
    }

    /// <summary>Some systems ship their cryptography library without DES.</summary>
    private static void CheckSystemCipher()
    {
        try
        {
            using var cipher = DES.Create();
            cipher.EncryptCbc(new byte[BlockLength], new byte[BlockLength]);
        }
        catch (Exception error) when (error is CryptographicException or PlatformNotSupportedException)
        {
            throw new SaveUnreadableException("The system's cryptography library does not offer the DES cipher.", error);
        }
    }

    private static bool Opens(string secret, byte[] sample)
    {
        try
        {
            return SaveFormat.IsIntact(Decipher(Parse(secret), sample));
        }
        catch (CryptographicException)
        {
            return false;
        }
    }

    private (byte[] Key, byte[] Vector) GetSecret()
    {
        lock (_lock)
            return _secret ??= Parse(StoreSecret());
    }

    /// <summary>Creates the secret if there is none, and repairs a missing or damaged copy.</summary>
    private string StoreSecret()
    {
        var secret = _kept ?? $"{CreateKeyText()}\n{Convert.ToHexString(RandomNumberGenerator.GetBytes(BlockLength))}\n";
        foreach (var (name, _) in _copies.Where(copy => copy.Value != secret))
        {
            try
            {
                AtomicFile.Write(Path.Combine(_folder, name), Encoding.ASCII.GetBytes(secret), UnixFileMode.UserRead | UnixFileMode.UserWrite);
            }
            catch (Exception error) when (_kept is not null && error is IOException or UnauthorizedAccessException)
            {
                // One copy opens the saves. With none on the disk, nothing may be enciphered yet.
                Log.Error("The second copy of the key could not be written", error);
            }
        }

        return secret;
    }

    private static bool IsSecret(string text) => Secret().IsMatch(text);

    private static (byte[] Key, byte[] Vector) Parse(string secret)
    {
        var lines = secret.Split('\n');
        return (KeyOf(lines[0]), Convert.FromHexString(lines[1]));
    }

    [GeneratedRegex(@"^[A-Za-z0-9]{69}\n[0-9A-F]{16}\n\z")]
    private static partial Regex Secret();

    private static string CreateKeyText()
    {
        while (true)
        {
            var text = RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", KeyTextLength);
            var key = KeyOf(text);
            // The DES class rejects weak and semi-weak keys.
            if (!DES.IsWeakKey(key) && !DES.IsSemiWeakKey(key))
                return text;
        }
    }

    private static byte[] KeyOf(string text) => Encoding.UTF8.GetBytes(text[..BlockLength]);
}
