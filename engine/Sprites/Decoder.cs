namespace Kestrune.Engine;

/// <summary>Decodes images from files and bytes. Failures are logged and return null.</summary>
public static class Decoder
{
    /// <summary>Decodes immediately. Meant for background threads.</summary>
    public static SKImage? Read(string path) => Guard(path, () => Decode(SKData.Create(path)));

    /// <summary>Defers decoding until the image is first drawn.</summary>
    public static SKImage? Open(string path) => Guard(path, () =>
    {
        using var data = SKData.Create(path);
        return data is null ? null : SKImage.FromEncodedData(data);
    });

    private static SKImage? Decode(SKData? data)
    {
        using (data)
        {
            using var codec = data is null ? null : SKCodec.Create(data);
            if (codec is null)
                return null;

            // Use the window's pixel format, so that drawing needs no conversion.
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888,
                codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
            using var bitmap = new SKBitmap(info);
            if (codec.GetPixels(info, bitmap.GetPixels()) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                return null;

            bitmap.SetImmutable();
            return SKImage.FromBitmap(bitmap);
        }
    }

    private static SKImage? Guard(string what, Func<SKImage?> read)
    {
        try
        {
            if (read() is { } image)
                return image;

            Log.Error($"This is no picture: {what}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or OutOfMemoryException)
        {
            Log.Error($"A picture cannot be read: {what}", error);
        }

        return null;
    }
}
