using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Engines;
using Org.BouncyCastle.Crypto.Modes;
using Org.BouncyCastle.Crypto.Paddings;
using Org.BouncyCastle.Crypto.Parameters;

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

    /// <summary>By file name, what the disk holds; empty for a missing file.</summary>
    private readonly Dictionary<string, string> _copies;

    /// <summary>The key text and the IV, as in the files; null if there were none at the start and nothing has been enciphered yet.</summary>
    private string? _secret;
    private bool _isStored;

    /// <summary>Reads the key and writes nothing. Afterwards a failure to decipher proves that the data is damaged.</summary>
    /// <param name="folder">The data folder.</param>
    /// <param name="samples">Enciphered saves. If the two copies of the key differ, the one that opens a save is right.</param>
    /// <param name="usesOtherCopy">If one copy of the key cannot be read, the other one is used, provided that it opens a save.</param>
    /// <exception cref="SaveUnreadableException">A key file cannot be read.</exception>
    public SaveCipher(string folder, IReadOnlyList<byte[]> samples, bool usesOtherCopy = false)
    {
        _folder = folder;
        SaveUnreadableException? unreadable = null;
        _copies = FileNames.ToDictionary(static name => name, ReadCopy);
        var secrets = _copies.Values.Where(IsSecret).Distinct().ToList();
        _secret = secrets.Count > 1
            ? secrets.MaxBy(secret => samples.Count(sample => Opens(secret, sample)))
            : secrets.FirstOrDefault();
        if (unreadable is not null && (_secret is null || (samples.Count > 0 && !samples.Any(Opens))))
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
        StoreKey();
        return Transform(_secret!, plain, enciphers: true);
    }

    /// <exception cref="CryptographicException">The data is damaged, or its key is lost.</exception>
    public byte[] Decipher(byte[] enciphered) => Decipher(_secret ?? throw new CryptographicException("Both copies of the key are lost."), enciphered);

    /// <summary>Whether this is an undamaged save, enciphered with this key.</summary>
    public bool Opens(byte[] enciphered) => _secret is not null && Opens(_secret, enciphered);

    /// <summary>
    /// Creates the key if there is none, and repairs a missing or damaged copy. Called for each commit: the files may vanish while the game runs, and
    /// saves must not depend on a key that is only in memory.
    /// </summary>
    public void StoreKey()
    {
        lock (_lock)
        {
            foreach (var name in FileNames.Where(name => !File.Exists(Path.Combine(_folder, name))))
                _copies[name] = "";
            if (_isStored && _copies.ContainsValue(_secret!))
                return;

            _secret ??= $"{CreateKeyText()}\n{Convert.ToHexString(RandomNumberGenerator.GetBytes(BlockLength))}\n";
            foreach (var name in FileNames.Where(name => _copies[name] != _secret))
            {
                try
                {
                    AtomicFile.Write(Path.Combine(_folder, name), Encoding.ASCII.GetBytes(_secret), UnixFileMode.UserRead | UnixFileMode.UserWrite);
                    _copies[name] = _secret;
                }
                catch (Exception error) when (_copies.ContainsValue(_secret) && error is IOException or UnauthorizedAccessException)
                {
                    // One copy opens the saves. With none on the disk, nothing may be enciphered yet.
                    Log.Error("The second copy of the key could not be written", error);
                }
            }

            _isStored = true;
        }
    }

    private static byte[] Decipher(string secret, byte[] enciphered)
    {
        try
        {
            return Transform(secret, enciphered, enciphers: false);
        }
        catch (CryptoException error)
        {
            throw new CryptographicException(error.Message, error);
        }
    }

    /// <summary>DES from a library: the cryptography that .NET takes from the system lacks it on some computers.</summary>
    private static byte[] Transform(string secret, byte[] input, bool enciphers)
    {
        var (key, vector) = Parse(secret);
        var cipher = new PaddedBufferedBlockCipher(new CbcBlockCipher(new DesEngine()), new Pkcs7Padding());
        cipher.Init(enciphers, new ParametersWithIV(new KeyParameter(key), vector));
        return cipher.DoFinal(input);
    }

    private static bool Opens(string secret, byte[] sample)
    {
        try
        {
            return SaveFormat.IsIntact(Decipher(secret, sample));
        }
        catch (CryptographicException)
        {
            return false;
        }
    }

    private static bool IsSecret(string text) => Secret().IsMatch(text);

    private static (byte[] Key, byte[] Vector) Parse(string secret)
    {
        var lines = secret.Split('\n');
        return (KeyOf(lines[0]), Convert.FromHexString(lines[1]));
    }

    [GeneratedRegex(@"^[A-Za-z0-9]{69}\n[0-9A-F]{16}\n\z")]
    private static partial Regex Secret();

    private static string CreateKeyText() =>
        RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", KeyTextLength);

    private static byte[] KeyOf(string text) => Encoding.UTF8.GetBytes(text[..BlockLength]);
}
