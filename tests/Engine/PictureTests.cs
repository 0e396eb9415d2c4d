/*
 * Checks loading, caching and drawing of pictures against real files. Each test writes small PNGs
 * of one colour into a temporary folder with Save and gives Pictures a table from address to file
 * name. xUnit creates a new instance for each test case, so no case sees another's folder, and
 * Dispose deletes it afterwards. The drawing test needs no files and compares single pixels
 * instead.
 */
namespace Kestrune.Tests;

public sealed class PictureTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-pictures-").FullName;

    [Fact]
    public async Task Pictures_are_found_by_address_and_missing_ones_give_null()
    {
        using var log = new ErrorLog();
        Save("coin.png", SKColors.Gold, 8);
        Save("joy.png", SKColors.Red, 8);
        File.WriteAllText(Path.Combine(_folder, "broken.png"), "no picture");
        // Two entries lead nowhere on purpose: gone.png is not written, and broken.png holds plain
        // text. The comparer makes "Coin" and "coin" one address, so both must give the same
        // object.
        var pictures = new Pictures(_folder, new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase)
        {
            ["coin"] = "coin.png", ["nora_atlas[joy]"] = "joy.png", ["nora_atlas[sad]"] = "gone.png", ["broken"] = "broken.png",
        });

        var first = pictures.LoadSprite("Coin");
        Assert.Same(await first, await pictures.LoadSprite("coin"));
        Assert.True(pictures.LoadSprite("coin").IsCompleted);
        Assert.Null(await pictures.LoadSprite("nothing"));
        Assert.Null(await pictures.LoadSprite("broken"));

        var atlas = await pictures.LoadAtlas("nora_atlas");
        // The picture that is missing is left out, and the atlas still loads with the other one.
        Assert.Equal(["joy"], atlas!.Names);
        Assert.NotNull(atlas.Find("Joy"));
        Assert.Null(await pictures.LoadAtlas("nobody_atlas"));
        // One error for the broken file and one for the missing one. Addresses that are not in the
        // table just give null; if they were logged as well, there would be four.
        Assert.Equal(2, log.Errors.Count);
    }

    [Fact]
    public async Task The_cache_drops_old_pictures_unless_they_are_in_use()
    {
        foreach (var name in (string[])["a", "b", "c"])
            Save($"{name}.png", SKColors.Blue, 10);
        var files = new Dictionary<string, string> { ["a"] = "a.png", ["b"] = "b.png", ["c"] = "c.png" };

        // On demand, because a worker thread could still hold the picture for a moment.
        var pictures = new Pictures(_folder, files, onDemand: true, limitBytes: 2 * 10 * 10 * 4);

        var used = await pictures.LoadSprite("a");
        var forgotten = await LoadWeakly(pictures);
        // Asking for "a" again makes "b" the one unused for longest, so "b" has to go when "c"
        // comes.
        await pictures.LoadSprite("a");
        await pictures.LoadSprite("c");
        // The weak reference dies only when the collector runs, so without this call IsAlive could
        // stay true even for a dropped picture.
        GC.Collect();

        Assert.False(forgotten.IsAlive);
        Assert.Same(used, await pictures.LoadSprite("a"));
    }

    [Theory]
    [InlineData(1, 20)]
    [InlineData(0.5f, 20)]
    [InlineData(-1, 40)]
    public void A_picture_shown_again_looks_as_it_did(float scale, float left)
    {
        using var half = new SKBitmap(new SKImageInfo(40, 40, SKColorType.Bgra8888, SKAlphaType.Premul));
        half.Erase(SKColors.Red);
        // Blue on the left and red on the right, so that a mirrored or shifted picture shows in
        // the pixels.
        half.Erase(SKColors.Blue, new SKRectI(0, 0, 20, 40));
        using var image = SKImage.FromBitmap(half);
        var shots = new List<SKColor[]>();

        // Drawn three times onto a fresh bitmap, because a later showing might take another path
        // than the first and must look the same.
        for (var time = 0; time < 3; time++)
        {
            using var screen = new SKBitmap(new SKImageInfo(80, 40, SKColorType.Bgra8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(screen);
            canvas.Translate(left, 0);
            canvas.Scale(scale, 1);
            canvas.DrawFitted(image, SKRect.Create(40, 40), SKRect.Create(30, 30));
            // Samples at 5 and 25 of the 30 units drawn, and at 5 before the start, where nothing
            // may be painted. With scale -1 and left 40 these are x 35, 15 and 45, so blue is then
            // on the right.
            shots.Add([screen.GetPixel((int)(left + (scale * 5)), 15), screen.GetPixel((int)(left + (scale * 25)), 15), screen.GetPixel((int)(left - (scale * 5)), 15)]);
        }

        Assert.All(shots, shot => Assert.Equal([SKColors.Blue, SKColors.Red, SKColor.Empty], shot));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    // In a method of its own, so that nothing on the stack holds the picture.
    private static async Task<WeakReference> LoadWeakly(Pictures pictures) => new(await pictures.LoadSprite("b"));

    private void Save(string name, SKColor color, int size)
    {
        using var bitmap = new SKBitmap(size, size);
        bitmap.Erase(color);
        using var file = File.Create(Path.Combine(_folder, name));
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
