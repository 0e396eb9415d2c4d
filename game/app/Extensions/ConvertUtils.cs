using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Kestrune.Extensions;

/// <summary>Conversions between bytes, images, sounds, hashes and timestamps.</summary>
public static class ConvertUtils
{
    private const int FileBuffer = 100_000;

    public static string BytesToString(byte[]? bytes) => bytes is null ? "" : Encoding.UTF8.GetString(bytes);

    /// <summary>The MD5 of the ASCII text; other characters hash as '?'. Not for secrets.</summary>
    public static string CreateMD5(string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));

    public static string GetHashFromFile(string fileName, HashAlgorithm algorithm)
    {
        using var file = new FileStream(fileName, FileMode.Open, FileAccess.Read, FileShare.Read, FileBuffer);
        return Convert.ToHexString(algorithm.ComputeHash(file));
    }

    /// <summary>Invalid image data gives a transparent 1 x 1 image rather than an error.</summary>
    public static SKImage? BytesAsTexture(byte[]? bytes) =>
        bytes is null ? null : SKImage.FromEncodedData(bytes) ?? ToTexture([SKColors.Transparent], 1, 1);

    /// <summary>Decodes an image into an opaque sprite.</summary>
    public static Sprite? BytesAsSprite(byte[]? bytes)
    {
        using var texture = BytesAsTexture(bytes);
        return texture is null ? null : ToTexture(Array.ConvertAll(PixelsOf(texture), static pixel => pixel.WithAlpha(255)), texture.Width, texture.Height).AsSprite();
    }

    public static Sprite AsSprite(this SKImage texture) => new(texture);

    /// <summary>The first file of a content pack as a sprite. Null if it is not an image or the pack is corrupt.</summary>
    public static Task<Sprite?> BytesAsSpriteFromAssetBundle(byte[]? bytes) => Task.FromResult(ReadOrNone(bytes, ToSprite));

    /// <summary>The background-thread version, for large packs. A corrupt pack faults the task.</summary>
    public static Task<Sprite?> BytesAsSpriteFromAssetBundleRoutine(byte[]? bytes) => Task.Run(() => Read(bytes, ToSprite));

    /// <summary>The first file of a content pack as a sound. Null if it is not a sound or the pack is corrupt.</summary>
    public static Task<AudioClip?> BytesAsAudioClipFromAseetBundle(byte[]? bytes) => Task.FromResult(ReadOrNone(bytes, AudioClip.Decode));

    /// <summary>Scales the image to cover the target size and crops it around the centre.</summary>
    public static SKImage ResampleAndCrop(this SKImage source, int targetWidth, int targetHeight)
    {
        var (size, target) = (new Vector2(source.Width, source.Height), new Vector2(targetWidth, targetHeight));
        var ratio = Math.Max(target.X / size.X, target.Y / size.Y);
        var start = Vector2.Truncate((size - (target / ratio)) / 2);
        var pixels = PixelsOf(source);
        var result = new SKColor[targetWidth * targetHeight];
        for (var i = 0; i < result.Length; i++)
        {
            var at = Vector2.Clamp(start + (new Vector2(i % targetWidth, i / targetWidth) / ratio), Vector2.Zero, size - Vector2.One);
            var color = Vector4.Round(Vector4.Lerp(InColumn((int)at.X, at.Y), InColumn((int)MathF.Ceiling(at.X), at.Y), at.X % 1));
            result[i] = new((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
        }

        return ToTexture(result, targetWidth, targetHeight);

        Vector4 InColumn(int x, float y) => Vector4.Lerp(Channels(x, (int)y), Channels(x, (int)MathF.Ceiling(y)), y % 1);

        Vector4 Channels(int x, int y)
        {
            var pixel = pixels[x + (source.Width * y)];
            return new(pixel.Red, pixel.Green, pixel.Blue, pixel.Alpha);
        }
    }

    /// <summary>Changes the pivot without moving the node on screen.</summary>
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

    /// <summary>Takes seconds and rounds to whole milliseconds.</summary>
    public static DateTime ConvertFromUnixTimestamp(double timestamp) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Round(timestamp * 1000, MidpointRounding.AwayFromZero));

    private static SKColor[] PixelsOf(SKImage texture)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(texture.Width, texture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        texture.ReadPixels(bitmap.Info, bitmap.GetPixels());
        return bitmap.Pixels;
    }

    private static SKImage ToTexture(SKColor[] pixels, int width, int height) =>
        SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Unpremul), MemoryMarshal.AsBytes<SKColor>(pixels));

    private static Sprite? ToSprite(byte[] file) => SKImage.FromEncodedData(file)?.AsSprite();

    private static T? Read<T>(byte[]? bytes, Func<byte[], T?> decode)
        where T : class
    {
        using var pack = bytes is null ? null : new ZipArchive(new MemoryStream(bytes));
        using var first = pack?.Entries.FirstOrDefault(static entry => entry.Length > 0)?.Open();
        if (first is null)
            return null;

        using var file = new MemoryStream();
        first.CopyTo(file);
        return decode(file.ToArray());
    }

    private static T? ReadOrNone<T>(byte[]? bytes, Func<byte[], T?> decode)
        where T : class
    {
        try
        {
            return Read(bytes, decode);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Shared instances for <see cref="GetHashFromFile"/>. Not thread-safe.</summary>
    public static class Algorithms
    {
        public static readonly HashAlgorithm MD5 = System.Security.Cryptography.MD5.Create();
        public static readonly HashAlgorithm SHA1 = System.Security.Cryptography.SHA1.Create();
        public static readonly HashAlgorithm SHA256 = System.Security.Cryptography.SHA256.Create();
        public static readonly HashAlgorithm SHA384 = System.Security.Cryptography.SHA384.Create();
        public static readonly HashAlgorithm SHA512 = System.Security.Cryptography.SHA512.Create();
    }
}
