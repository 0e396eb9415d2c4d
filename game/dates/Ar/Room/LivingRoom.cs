using static Kestrune.AR.Outlines;
using static Kestrune.AR.WallBuilder;

namespace Kestrune.AR;

/// <summary>The simulated room: a square with its furniture along the walls and free floor in the middle.</summary>
public static partial class LivingRoom
{
    /// <summary>
    /// Session metres for each life-size metre. The anchor search is tuned for a phone held 0.8 m above the surface, so the room and
    /// its guests are scaled down until a standing player's eyes are that high.
    /// </summary>
    public const float Scale = 0.55f;

    /// <summary>In session metres.</summary>
    public const float EyeHeight = 0.8f;

    /// <summary>How far the player can walk from the middle along x and z, in session metres.</summary>
    public const float WalkRange = 1.5f * Scale;

    /// <summary>In life-size metres, like all measures of the furniture.</summary>
    internal const float HalfWidth = 3;

    private const float Height = 2.7f;

    private static readonly SKColor Wallpaper = new(0xF3, 0xD8, 0xD8);
    private static readonly SKColor Trim = new(0xFF, 0xF8, 0xF0);
    private static readonly SKColor Boards = new(0xD2, 0xA0, 0x82);
    private static readonly SKColor Wood = new(0xA8, 0x68, 0x4C);
    private static readonly SKColor Brass = new(0xE2, 0xA8, 0x4A);
    private static readonly SKColor Blue = new(0x7F, 0x93, 0xD2);
    private static readonly SKColor Mustard = new(0xF0, 0xC2, 0x62);
    private static readonly SKColor Berry = new(0xD0, 0x4F, 0x74);
    private static readonly SKColor Teal = new(0x4F, 0x9A, 0x94);
    private static readonly SKColor Clay = new(0xDC, 0x88, 0x60);
    private static readonly SKColor Plum = new(0x5E, 0x35, 0x5A);
    private static readonly SKColor Light = new(0xFF, 0xF0, 0xC4);

    private static readonly Lazy<RoomModel> Built = new(Build);

    public static RoomModel Model => Built.Value;

    private static RoomModel Build()
    {
        var room = new RoomModel();
        WallBuilder[] walls = [.. Enumerable.Range(0, 4).Select(turns => new WallBuilder(room, turns))];
        FloorAndCeiling(walls[0]);
        for (var i = 0; i < walls.Length; i++)
            Wall(walls[i], Darker(Wallpaper, i % 2 * 0.05f));

        WindowWall(walls[0]);
        BookWall(walls[1]);
        DoorWall(walls[2]);
        FireplaceWall(walls[3]);
        foreach (var wall in walls)
            FairyLights(wall);
        return room;
    }

    private static void FloorAndCeiling(WallBuilder wall)
    {
        const float Width = 2 * HalfWidth;
        const float Board = 0.3f;
        var boards = Enumerable.Range(0, (int)(Width / Board)).Select(static i => (Index: i, X: (i * Board) - HalfWidth)).ToArray();

        wall.Level(new(0xFB, 0xEC, 0xE6), Height, Rect(-HalfWidth - 0.1f, -0.1f, Width + 0.2f, Width + 0.2f));
        wall.Level(Trim, Height, Circle(0, HalfWidth, 0.5f));
        wall.Level(Light, Height, Circle(0, HalfWidth, 0.36f));
        wall.Level(Lighter(Boards, 0.08f), 0, boards.Where(static board => board.Index % 3 == 0).Select(static board => Rect(board.X, 0, Board, Width)));
        wall.Level(Darker(Boards, 0.12f), 0, boards.SelectMany(static board => (Vector2[][])
        [
            Rect(board.X, 0, 0.012f, Width),
            .. Enumerable.Range(0, 3).Select(joint => Rect(board.X, (joint * 2) + (board.Index * 0.73f % 2), Board, 0.012f)),
        ]));

        const float RugZ = 2.5f;
        var wool = new SKColor(0xFA, 0xE2, 0xD6);
        wall.Level(Darker(Boards, 0.1f), 0, Oval(0, RugZ + 0.02f, 1.43f, 1.13f, 64));
        wall.Level(wool, 0, Oval(0, RugZ, 1.4f, 1.1f, 64));
        wall.Level(new(0xE8, 0x9A, 0xAE), 0, Oval(0, RugZ, 1.31f, 1.01f, 64));
        wall.Level(wool, 0, Oval(0, RugZ, 1.24f, 0.94f, 64));
        wall.Level(Mustard, 0, Oval(0, RugZ, 1.1f, 0.8f, 48).Select(static stitch => Circle(stitch.X, stitch.Y, 0.022f, 8)));
        wall.Level(new(0xF6, 0xD0, 0xCC), 0, Oval(0, RugZ, 0.6f, 0.42f, 48));
        wall.Points(0, -2, 1, 4, 4);
    }

    private static void Wall(WallBuilder wall, SKColor color)
    {
        // A little wider than the room, so that no seam shows in the corners.
        static Vector2[] Band(float y, float height) => Rect(-HalfWidth - 0.004f, y, (2 * HalfWidth) + 0.008f, height);

        wall.Flat(color, 0, Band(0, Height));
        wall.Flat(Lighter(color, 0.22f), 0, Enumerable.Range(0, 15).Select(static i => Rect((i * 0.4f) - HalfWidth + 0.1f, 0.9f, 0.2f, Height - 0.9f)));
        wall.Flat(Darker(color, 0.07f), 0, Band(0, 0.9f));
        wall.Flat(Trim, 0, Band(0, 0.12f), Band(0.88f, 0.04f), Band(Height - 0.1f, 0.1f));
    }

    private static void FairyLights(WallBuilder wall)
    {
        const int Steps = 48;
        Vector2[] wire = [.. Enumerable.Range(0, Steps + 1).Select(static i =>
            new Vector2((i * 2 * HalfWidth / Steps) - HalfWidth, 2.58f - (0.13f * MathF.Abs(MathF.Sin(i * MathF.PI / 12)))))];
        var bulbs = wire.Where(static (_, i) => i % 2 == 1).ToArray();
        wall.Flat(Wood, 0.02f, [[.. wire, .. Enumerable.Reverse(wire).Select(static point => point + new Vector2(0, 0.008f))]]);
        wall.Flat(new(0xFF, 0xDC, 0x8A, 0x58), 0.02f, bulbs.Select(static bulb => Circle(bulb.X, bulb.Y - 0.02f, 0.065f, 12)));
        wall.Flat(new(0xFF, 0xFB, 0xE0), 0.02f, bulbs.Select(static bulb => Circle(bulb.X, bulb.Y - 0.02f, 0.024f, 8)));
    }

    /// <summary>The floor is the picture's background colour: nothing else is drawn where it shows.</summary>
    internal static SKColor FloorColor => Boards;
}
