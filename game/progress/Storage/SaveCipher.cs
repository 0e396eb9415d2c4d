using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Kestrune.Manager;

/// <summary>
/// The key and the vector of this installation, made at the first use and readable by the player only.
/// They are kept twice: without them every save would be lost.
/// </summary>
public sealed partial class SaveCipher(string folder)
{
    private const int KeyTextLength = 69;
    private const int BlockLength = 8;

    public static readonly IReadOnlyList<string> FileNames = ["saves.key", "saves.spare.key"];

    private readonly Lock _lock = new();
    private (byte[] Key, byte[] Vector)? _secret;

    public byte[] Encipher(byte[] plain)
    {
        var (key, vector) = GetSecret();
        using var cipher = DES.Create();
        cipher.Key = key;
        return cipher.EncryptCbc(plain, vector);
    }

    public byte[] Decipher(byte[] enciphered)
    {
        var (key, vector) = GetSecret();
        using var cipher = DES.Create();
        cipher.Key = key;
        return cipher.DecryptCbc(enciphered, vector);
    }

    private (byte[] Key, byte[] Vector) GetSecret()
    {
        lock (_lock)
            return _secret ??= ReadSecret();
    }

    private (byte[] Key, byte[] Vector) ReadSecret()
    {
        var copies = FileNames.Select(name => Path.Combine(folder, name))
            .ToDictionary(static path => path, static path => File.Exists(path) ? File.ReadAllText(path) : "");
        var kept = copies.Values.FirstOrDefault(Secret().IsMatch);
        var secret = kept ?? $"{CreateKeyText()}\n{Convert.ToHexString(RandomNumberGenerator.GetBytes(BlockLength))}\n";
        foreach (var (path, _) in copies.Where(copy => copy.Value != secret))
        {
            try
            {
                AtomicFile.Write(path, Encoding.ASCII.GetBytes(secret), UnixFileMode.UserRead | UnixFileMode.UserWrite);
            }
            catch (Exception error) when (kept is not null && error is IOException or UnauthorizedAccessException)
            {
                // One copy opens the saves. With none on the disk, nothing may be enciphered yet.
                Log.Error("The second copy of the key could not be written", error);
            }
        }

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
            // The platform refuses the few keys that would encipher badly.
            if (!DES.IsWeakKey(key) && !DES.IsSemiWeakKey(key))
                return text;
        }
    }

    private static byte[] KeyOf(string text) => Encoding.UTF8.GetBytes(text[..BlockLength]);
}
