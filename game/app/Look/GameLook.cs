/*
 * Loads what text and icons need from one content folder: fonts, then the icon outlines, then a
 * loader for each inline sprite. Load does this under a lock and remembers the folder, so a caller
 * that arrives during loading waits and then returns at once. Sprite pictures are only registered
 * here; LoadSmall decodes and shrinks one when its loader is called.
 */
namespace Kestrune;

/// <summary>Loads fonts, interface icons and inline sprites.</summary>
public static class GameLook
{
    private const int InlinePixels = 128;

    private static readonly Lock Gate = new();
    private static string? _loadedFrom;

    /// <summary>Call before the first text is shown. Thread-safe, and a no-op for the folder that is already loaded.</summary>
    public static void Load(string contentFolder)
    {
        lock (Gate)
        {
            // The comparison is by exact string, so the same folder spelled differently loads
            // again.
            if (_loadedFrom == contentFolder)
                return;

            var fonts = Path.Combine(contentFolder, "fonts");
            Fonts.Add("Nunito", 600, Path.Combine(fonts, "Nunito_600SemiBold.ttf"));
            Fonts.Add("Nunito", 700, Path.Combine(fonts, "Nunito_700Bold.ttf"));
            Fonts.Add("Nunito", 800, Path.Combine(fonts, "Nunito_800ExtraBold.ttf"));
            Fonts.AddFallback(Path.Combine(fonts, "NotoSans_500Medium.ttf"));
            Fonts.AddFallback(Path.Combine(fonts, "NotoSansArabic_500Medium.ttf"));
            Fonts.AddFallback(Path.Combine(fonts, "DroidSansFallback.ttf"));

            var pictures = Path.Combine(contentFolder, "pictures");
            Icons.Load(Path.Combine(pictures, "ui.json"));
            AddInlineSprites(Path.Combine(pictures, "icons"));
            // Set last, so that an exception above leaves the old value and the next call tries
            // again. Missing icon files are only logged, and the folder then still counts as
            // loaded.
            _loadedFrom = contentFolder;
        }
    }

    private static void AddInlineSprites(string folder)
    {
        if (!Directory.Exists(folder))
        {
            Log.Error($"The pictures for texts are missing: {folder}");
            return;
        }

        // The bare file name becomes the sprite's name, so files in different subfolders need
        // different names.
        foreach (var file in Directory.EnumerateFiles(folder, "*.webp", SearchOption.AllDirectories))
            InlineSprites.Add(Path.GetFileNameWithoutExtension(file), () => LoadSmall(file));
    }

    /// <summary>Inline sprites are drawn small. Downscaling them once makes them sharper and takes a quarter of the memory.</summary>
    private static Sprite? LoadSmall(string file)
    {
        using var picture = SKBitmap.Decode(file);
        if (picture is null)
        {
            Log.Error($"The picture {Path.GetFileName(file)} cannot be read");
            return null;
        }

        // The longer side is limited to 128 and small pictures are never enlarged: 512 x 256 gets
        // a scale of 0.25 and becomes 128 x 64, while 100 x 40 keeps its size.
        var scale = Math.Min(1, (float)InlinePixels / Math.Max(picture.Width, picture.Height));
        // The lower limit of 1 matters for very thin pictures: 1000 x 3 scales to a height of
        // 0.38, which the cast would turn into 0.
        var size = new SKImageInfo(Math.Max(1, (int)(picture.Width * scale)), Math.Max(1, (int)(picture.Height * scale)), SKColorType.Bgra8888, SKAlphaType.Premul);
        using var small = picture.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return new Sprite(SKImage.FromBitmap(small));
    }
}
