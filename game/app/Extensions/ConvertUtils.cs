using System.IO.Compression;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Kestrune.Extensions;

/// <summary>Turns raw data into what the game shows, and times into those of servers.</summary>
public static class ConvertUtils
{
    private const int FileBuffer = 100_000;

    public static string BytesToString(byte[]? bytes) => bytes is null ? "" : Encoding.UTF8.GetString(bytes);

    /// <summary>A fingerprint of plain letters; others count as question marks. Not for secrets.</summary>
    public static string CreateMD5(string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));

    public static string GetHashFromFile(string fileName, HashAlgorithmName algorithm)
    {
        using var file = new FileStream(fileName, FileMode.Open, FileAccess.Read, FileShare.Read, FileBuffer);
        return Convert.ToHexString(CryptographicOperations.HashData(algorithm, file));
    }

    /// <summary>None when the bytes are no picture.</summary>
    public static SKImage? BytesAsTexture(byte[]? bytes) => bytes is null ? null : SKImage.FromEncodedData(bytes);

    /// <inheritdoc cref="BytesAsTexture"/>
    public static Sprite? BytesAsSprite(byte[]? bytes) => BytesAsTexture(bytes)?.AsSprite();

    /// <summary>The first picture of a content pack; none when the pack is damaged or holds none.</summary>
    public static Task<Sprite?> BytesAsSpriteFromAssetBundle(byte[]? bytes) => Task.Run(() =>
    {
        if (bytes is null)
            return null;

        try
        {
            using var pack = new ZipArchive(new MemoryStream(bytes));
            using var picture = pack.Entries.FirstOrDefault(static entry => entry.Length > 0)?.Open();
            using var content = picture is null ? null : SKData.Create(picture);
            return SKImage.FromEncodedData(content)?.AsSprite();
        }
        catch (InvalidDataException)
        {
            return null;
        }
    });

    public static Sprite AsSprite(this SKImage texture) => new(texture);

    /// <summary>Fills the new size from the middle of the picture; what sticks out is cut off.</summary>
    public static SKImage ResampleAndCrop(this SKImage source, int targetWidth, int targetHeight)
    {
        var scale = Math.Max((float)targetWidth / source.Width, (float)targetHeight / source.Height);
        var (width, height) = (targetWidth / scale, targetHeight / scale);
        var part = SKRect.Create((int)((source.Width - width) / 2), (int)((source.Height - height) / 2), width, height);

        using var surface = SKSurface.Create(new SKImageInfo(targetWidth, targetHeight, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(source, part, SKRect.Create(targetWidth, targetHeight), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }

    /// <summary>Moves the point that scaling and turning leave where it is, without moving the node on the screen.</summary>
    public static void SetPivot(this Node? target, Vector2 pivot)
    {
        if (target is null || target.Disposed)
            return;

        var before = target.ToCanvas(Vector2.Zero);
        target.Pivot = pivot;
        var moved = target.ToCanvas(Vector2.Zero) - before;
        if (target.Parent is { } parent)
            target.Position -= parent.FromCanvas(moved) - parent.FromCanvas(Vector2.Zero);
    }

    /// <summary>In whole milliseconds.</summary>
    public static DateTime ConvertFromUnixTimestamp(double timestamp) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Round(timestamp * 1000, MidpointRounding.AwayFromZero));
}
