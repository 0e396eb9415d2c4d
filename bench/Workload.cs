namespace Kestrune.Bench;

/// <summary>The workload shared by all compared engines: data, colours, and pixel sizes for a window of 540 x 960.</summary>
internal static class Workload
{
    public const int Width = 540;
    public const int Height = 960;

    public static readonly SKColor Pink = new(232, 80, 122);
    public static readonly SKColor Ink = new(34, 34, 51);
    public static readonly SKColor Back = new(244, 241, 248);

    private const string Font = "/usr/share/fonts/truetype/dejavu/DejaVuSans";

    public static string Data { get; } = Environment.GetEnvironmentVariable("BENCH_DATA") ?? ".";

    public static TextStyle Text { get; } = new() { Weight = 400, Size = Units(20), LineHeight = Units(26), Color = Ink };

    public static TextStyle Bold { get; } = Text with { Weight = 700, Color = SKColors.White };

    public static float Units(float pixels) => pixels * Stage.CanvasWidth / Width;

    public static void LoadFonts(bool boldOnly = false)
    {
        if (!boldOnly)
            Fonts.Add("DejaVu", 400, Font + ".ttf");
        Fonts.Add("DejaVu", 700, Font + "-Bold.ttf");

        // Warm-up: the first text layout loads the whole text stack.
        Typesetter.Lay(RichText.Parse("Play", Bold.Size), Bold);
    }

    public static Sprite LoadSprite(string name) =>
        new(Decoder.Read(Path.Combine(Data, name)) ?? throw new FileNotFoundException($"The picture {name} is missing: generate the data first."));
}
