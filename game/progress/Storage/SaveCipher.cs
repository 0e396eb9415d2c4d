using System.Security.Cryptography;
using System.Text;

namespace Kestrune.Manager;

/// <summary>The key and the vector of this installation, made at the first use and readable by the player only.</summary>
public sealed class SaveCipher(string folder)
{
    private const string FileName = "saves.key";
    private const int KeyTextLength = 69;
    private const int BlockLength = 8;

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
            return _secret ??= ReadSecret(Path.Combine(folder, FileName));
    }

    private static (byte[] Key, byte[] Vector) ReadSecret(string path)
    {
        var stored = File.Exists(path) ? File.ReadAllLines(path) : [];
        if (stored is not [{ Length: KeyTextLength } keyText, { Length: BlockLength * 2 } vectorText])
        {
            (keyText, vectorText) = (CreateKeyText(), Convert.ToHexString(RandomNumberGenerator.GetBytes(BlockLength)));
            AtomicFile.Write(path, Encoding.ASCII.GetBytes($"{keyText}\n{vectorText}\n"), UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }

        return (KeyOf(keyText), Convert.FromHexString(vectorText));
    }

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
