namespace Kestrune.Manager;

/// <summary>Lets the player pick a picture file, and reads such files, which may hold anything.</summary>
public sealed class PhotoPicker(IDevice device, GameEnvironment environment, IFrames frames)
{
    public const int LongestSide = 512;

    private const long MostBytes = 40_000_000;
    private const long MostPixels = 52_000_000;
    private const double PollSeconds = 0.1;

    /// <summary>The system's dialog is open.</summary>
    public bool IsBusy { get; private set; }

    public async Task<PickedFile> Pick()
    {
        IsBusy = true;
        try
        {
            // Polled, because some systems deliver the dialog's answer only while the main loop handles events.
            var answer = device.Pictures.PickPicture();
            while (!answer.IsCompleted)
                await frames.Delay(PollSeconds);
            return await answer;
        }
        finally
        {
            IsBusy = false;
        }
    }

    /// <summary>The picture, upright and at most <see cref="LongestSide"/> pixels long. Null if the file is no picture or too large.</summary>
    public Task<SKImage?> Load(string path) => environment.RunInBackground(() => Read(path));

    private static SKImage? Read(string path)
    {
        try
        {
            // Pipes and devices report a length of zero, and reading them might never end.
            if (new FileInfo(path).Length is 0 or > MostBytes)
                return null;

            using var data = SKData.Create(path);
            using var encoded = data is null ? null : SKImage.FromEncodedData(data);

            // Only the header has been read so far: a small file may announce a huge picture.
            if (encoded is null || (long)encoded.Width * encoded.Height > MostPixels)
                return null;

            using var decoded = encoded.ToRasterImage(ensurePixelData: true);
            return decoded is null ? null : Shrink(decoded);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    private static SKImage Shrink(SKImage picture)
    {
        var scale = Math.Min(1, (float)LongestSide / Math.Max(picture.Width, picture.Height));
        var size = new SKImageInfo(Math.Max(1, (int)MathF.Round(picture.Width * scale)), Math.Max(1, (int)MathF.Round(picture.Height * scale)));
        using var surface = SKSurface.Create(size);
        surface.Canvas.Clear(Colors.Paper);
        surface.Canvas.DrawImage(picture, size.Rect, SpriteDrawing.Smooth);
        return surface.Snapshot();
    }
}
