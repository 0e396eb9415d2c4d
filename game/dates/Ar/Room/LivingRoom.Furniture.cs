/*
 * Draws the room's furniture through a wall's builder, in life-size metres: x runs along the wall,
 * y up from the floor and z out from the wall. The seat, bookcase, lamp and plant open their own
 * pieces. The cabinet, table, candle and tulips draw into what the caller has opened, so that a
 * table and the things on it stay together. At the same depth later shapes lie over earlier ones,
 * so the order of the calls matters.
 */
using static Kestrune.AR.Outlines;
using static Kestrune.AR.WallBuilder;

namespace Kestrune.AR;

/// <summary>The kinds of furniture. x is the left edge of a wide piece and the axis of a round one.</summary>
public static partial class LivingRoom
{
    /// <summary>A sofa or an armchair. The arms are pieces of their own, because their drawing order depends on where the player stands.</summary>
    private static void Seat(WallBuilder wall, float x, float width, SKColor cloth, SKColor[] pillows)
    {
        const float Arm = 0.2f;
        const float Back = 0.12f;
        const float Depth = 0.95f;
        var (left, inner) = (x + Arm, width - (2 * Arm));
        // One place for each started 0.95 m between the arms. A sofa 2.2 m wide has 1.8 m inside,
        // so two places and one seam; an armchair of 1.05 m has 0.65 m, one place and no seam.
        var places = (int)MathF.Ceiling(inner / 0.95f);

        wall.Piece(left, left + inner, Depth, () =>
        {
            wall.Block(Darker(cloth, 0.1f), Rounded(left - 0.06f, 0.1f, inner + 0.12f, 0.84f, 0.14f), Back, 0.32f);
            wall.Block(Darker(cloth, 0.1f), Rect(left, 0.1f, inner, 0.2f), 0.32f, Depth - 0.03f);
            wall.Block(cloth, Rounded(left, 0.29f, inner, 0.17f, 0.06f), 0.32f, Depth);
            for (var seam = 1; seam < places; seam++)
            {
                var at = left + (inner * seam / places);
                wall.Level(cloth, 0.46f, Rect(at - 0.008f, 0.32f, 0.016f, Depth - 0.32f));
                wall.Flat(Darker(cloth, 0.2f), 0.32f, Rect(at - 0.008f, 0.46f, 0.016f, 0.44f));
            }

            for (var i = 0; i < pillows.Length; i++)
            {
                var middle = left + (inner * (i + 0.5f) / pillows.Length);
                wall.Block(pillows[i], Tilted(Rounded(middle - 0.19f, 0.46f, 0.38f, 0.36f, 0.09f), i % 2 == 0 ? 8 : -9), 0.34f, 0.44f);
            }
        });
        foreach (var arm in (float[])[x, left + inner])
        {
            wall.Piece(arm, arm + Arm, Depth, () =>
            {
                wall.Round(Wood, arm + (Arm / 2), Back + 0.1f, (0, 0.02f), (0.1f, 0.035f));
                wall.Round(Wood, arm + (Arm / 2), Depth - 0.08f, (0, 0.02f), (0.1f, 0.035f));
                wall.Block(cloth, Rounded(arm, 0.09f, Arm, 0.56f, 0.09f), Back, Depth);
            });
        }

        wall.Points(0.46f, left, 0.55f, inner - 0.15f, 0.3f);
    }

    private static void Bookcase(WallBuilder wall, float x, float width) => wall.Piece(x, x + width, 0.34f, () =>
    {
        const float Front = 0.34f;
        SKColor[] covers = [Berry, Mustard, Teal, Trim, Blue, Clay];
        // The fixed seed gives the same books whenever this runs.
        var random = new Random(3);
        var books = new List<(SKColor Cover, Vector2[] Spine)>();
        wall.Block(Wood, Rect(x, 0, width, 2.1f), 0, Front);
        for (var shelf = 0; shelf < 5; shelf++)
        {
            var y = 0.1f + (shelf * 0.395f);
            wall.Flat(Darker(Wood, 0.45f), Front, Rect(x + 0.05f, y, width - 0.1f, 0.35f));
            // Start of the space kept free for the ornament. In a case 1.5 m wide it lies 0.2,
            // 0.67, 1.14, 0.61 and 1.08 m from the left edge, going up. The width must be above
            // 0.5 m for this to work.
            var gap = x + 0.2f + (shelf * 0.47f % (width - 0.5f));
            wall.Flat(covers[shelf], Front, shelf % 2 == 0 ? Heart(gap + 0.12f, y + 0.1f, 0.18f) : Circle(gap + 0.12f, y + 0.09f, 0.09f));
            for (var at = x + 0.06f; at < x + width - 0.14f; at += 0.082f)
            {
                if (at < gap - 0.07f || at > gap + 0.24f)
                    books.Add((covers[random.Next(covers.Length)], Rect(at, y, 0.072f, 0.21f + (random.NextSingle() * 0.1f))));
            }
        }

        // Spines do not overlap, so they can be drawn by colour, with one call for all books of a
        // cover.
        foreach (var alike in books.GroupBy(static book => book.Cover, static book => book.Spine))
            wall.Flat(alike.Key, Front, alike);
    });

    private static void Cabinet(WallBuilder wall, float x, float width, float height, SKColor paint, int rows)
    {
        const float Front = 0.45f;
        // The 0.18 m is for the legs and margins. A height of 0.9 m with three rows gives 0.24 m a
        // row, of which the front fills 0.21 m.
        var drawer = (height - 0.18f) / rows;
        foreach (var leg in (float[])[x + 0.1f, x + width - 0.1f])
            wall.Round(Wood, leg, Front - 0.07f, (0, 0.018f), (0.13f, 0.03f));
        wall.Block(paint, Rounded(x, 0.12f, width, height - 0.12f, 0.03f), 0, Front);
        wall.Flat(Darker(paint, 0.09f), Front, Enumerable.Range(0, rows).Select(row => Rounded(x + 0.05f, 0.165f + (row * drawer), width - 0.1f, drawer - 0.03f, 0.02f)));
        // Two knobs a row: the remainder picks the side and the whole quotient the row. With rows
        // of 0.24 m, knob 3 sits in the second row, at 0.72 of the width and 0.51 m up, the middle
        // of its drawer.
        wall.Flat(Brass, Front + 0.02f, Enumerable.Range(0, 2 * rows).Select(knob => Circle(x + (width * (0.28f + (knob % 2 * 0.44f))), 0.15f + (((knob / 2) + 0.5f) * drawer), 0.022f, 12)));
        wall.Points(height, x, 0.2f, width - 0.15f, 0.1f);
    }

    private static void FloorLamp(WallBuilder wall, float x) => wall.Piece(x - 0.2f, x + 0.2f, 0.6f, () =>
    {
        wall.Round(Brass, x, 0.4f, (0, 0.17f), (0.03f, 0.16f));
        wall.Round(Brass, x, 0.4f, (0.03f, 0.014f), (1.42f, 0.014f));
        wall.Round(Light, x, 0.4f, (1.4f, 0.25f), (1.76f, 0.15f), lid: SKColors.White);
    });

    private static void RoundTable(WallBuilder wall, float x, float z)
    {
        wall.Round(Darker(Wood, 0.15f), x, z, (0, 0.18f), (0.03f, 0.17f));
        wall.Round(Darker(Wood, 0.15f), x, z, (0.03f, 0.025f), (0.52f, 0.025f));
        wall.Round(Wood, x, z, (0.51f, 0.29f), (0.55f, 0.3f));
        wall.Points(0.55f, x - 0.18f, z - 0.18f, 0.3f, 0.3f);
    }

    private static void Candle(WallBuilder wall, float x, float y, float z, float height)
    {
        wall.Glow(x, y + height + 0.04f, 0.11f, z);
        wall.Round(Trim, x, z, (y, 0.03f), (y + height, 0.03f), lid: Light);
        // Two flat flames at right angles, so that one still shows when the other is seen edge-on.
        foreach (var degrees in (float[])[0, 90])
            wall.Frond(new(0xFF, 0xB8, 0x3D), new(x, y + height, z), degrees, new(0, 0.08f), 0.035f);
    }

    private static void Tulips(WallBuilder wall, float x, float y)
    {
        const float Z = 0.24f;
        for (var stem = -2; stem <= 2; stem++)
        {
            var tip = new Vector2(x + (stem * 0.06f), y + 0.42f - (Math.Abs(stem) * 0.035f));
            wall.Flat(new(0x4C, 0x98, 0x68), Z, Leaf(new(x, y + 0.1f), tip, 0.02f));
            wall.Flat(stem % 2 == 0 ? Berry : Mustard, Z, Oval(tip.X, tip.Y, 0.03f, 0.042f, 14));
        }

        // Comes last, so that the vase hides the lower ends of the stems, which start 0.1 m above
        // its base.
        wall.Round(Blue, x, Z, (y, 0.07f), (y + 0.2f, 0.04f));
    }

    private static void Plant(WallBuilder wall, float x, float size) => wall.Piece(x - 0.22f, x + 0.22f, 0.75f, () =>
    {
        const float Z = 0.52f;
        const int Leaves = 13;
        var leaf = new SKColor(0x3F, 0x90, 0x62);
        var rim = 0.42f * size;
        wall.Round(Clay, x, Z, (0, 0.15f * size), (rim - 0.07f, 0.2f * size));
        wall.Round(Lighter(Clay, 0.12f), x, Z, (rim - 0.07f, 0.22f * size), (rim, 0.22f * size), lid: Darker(Wood, 0.5f));
        for (var i = 0; i < Leaves; i++)
        {
            // Leaves repeat in threes, from low and wide to steep: (0.5, 0.45), (0.33, 0.72) and
            // (0.16, 0.99), times the size. The 137.5 degrees between neighbours is the golden
            // angle, which keeps leaves from lining up above each other.
            var reach = new Vector2(0.5f - (i % 3 * 0.17f), 0.45f + (i % 3 * 0.27f)) * size;
            wall.Frond(Mix(Darker(leaf, 0.2f), Lighter(leaf, 0.15f), (float)i / Leaves), new(x, rim, Z), i * 137.5f, reach, 0.17f * size);
        }
    });
}
