/*
 * Dresses the four walls of the room, with one method for a wall. Build calls them after the bare
 * walls are painted and before the fairy lights are hung. Positions are life-size metres, with x =
 * 0 in the middle of the wall, y up from the floor and z into the room. Decoration goes straight
 * to the builder, while standing furniture goes into pieces given by left edge, right edge and
 * depth. Shapes at the same depth cover each other in the order of the calls.
 */
using static Kestrune.AR.Outlines;
using static Kestrune.AR.WallBuilder;

namespace Kestrune.AR;

/// <summary>The decoration and furniture of each wall.</summary>
public static partial class LivingRoom
{
    private static void WindowWall(WallBuilder wall)
    {
        wall.Glow(-1.5f, 1.55f, 0.8f);
        Window(wall, x: -0.35f, y: 1.05f, width: 1.5f, height: 1.25f);
        Landscape(wall, -1.12f, 1.5f, 0.42f, 0.56f, Blue);
        Landscape(wall, 1.75f, 1.55f, 0.6f, 0.45f, Clay);
        Seat(wall, x: -1.1f, width: 2.2f, Blue, [Mustard, new(0xDD, 0xE2, 0xF4), Berry]);
        FloorLamp(wall, -1.5f);
        Plant(wall, 1.6f, size: 1);
        // One piece for the table and its candles, so that they stay together. Its bounds follow
        // the table top: 0.3 m to both sides of -2.2, and 0.6 + 0.3 m deep. The candles start at
        // 0.55, the height of the top.
        wall.Piece(-2.5f, -1.9f, 0.9f, () =>
        {
            RoundTable(wall, -2.2f, 0.6f);
            Candle(wall, -2.3f, 0.55f, 0.55f, 0.18f);
            Candle(wall, -2.12f, 0.55f, 0.68f, 0.11f);
        });
    }

    private static void BookWall(WallBuilder wall)
    {
        Frame(wall, 0.55f, 1.35f, 0.62f, 0.8f, Light);
        wall.Flat(Berry, 0.03f, Heart(0.86f, 1.78f, 0.36f));
        Landscape(wall, 1.32f, 1.75f, 0.44f, 0.36f, Teal);
        Landscape(wall, 1.32f, 1.25f, 0.34f, 0.4f, Berry);
        Bookcase(wall, x: -1.5f, width: 1.5f);
        Seat(wall, x: 0.4f, width: 1.05f, Mustard, [Teal]);
        wall.Piece(1.65f, 2.25f, 0.8f, () =>
        {
            RoundTable(wall, 1.95f, 0.5f);
            wall.Round(Berry, 1.84f, 0.5f, (0.55f, 0.04f), (0.65f, 0.05f), lid: Plum);
            wall.Round(Trim, 2.04f, 0.58f, (0.55f, 0.04f), (0.65f, 0.05f), lid: Plum);
        });
    }

    private static void DoorWall(WallBuilder wall)
    {
        wall.Block(Trim, Rect(-0.58f, 0, 1.16f, 2.2f), 0, 0.04f);
        wall.Flat(Teal, 0.04f, Rect(-0.48f, 0, 0.96f, 2.1f));
        wall.Flat(Darker(Teal, 0.14f), 0.04f, ((float[])[-0.36f, 0.05f]).SelectMany(static x => (Vector2[][])
            [Rounded(x, 0.2f, 0.31f, 0.65f, 0.03f), Rounded(x, 1.15f, 0.31f, 0.78f, 0.03f)]));
        wall.Flat(Brass, 0.08f, Circle(0.37f, 1, 0.04f));
        wall.Level(Berry, 0, Rounded(-0.45f, 0.12f, 0.9f, 0.5f, 0.08f));
        wall.Level(Lighter(Berry, 0.4f), 0, Rounded(-0.37f, 0.19f, 0.74f, 0.36f, 0.05f));

        wall.Block(Wood, Rounded(0.85f, 1.68f, 0.85f, 0.1f, 0.03f), 0, 0.03f);
        wall.Flat(Mustard, 0.06f, [[new(1.0f, 1.7f), new(1.12f, 1.7f), new(1.24f, 1.55f), new(1.29f, 0.75f), new(0.83f, 0.75f), new(0.88f, 1.55f)]]);
        wall.Flat(Darker(Mustard, 0.16f), 0.06f, Rect(1.055f, 0.75f, 0.012f, 0.9f), Rounded(0.9f, 0.95f, 0.11f, 0.12f, 0.02f), Rounded(1.11f, 0.95f, 0.11f, 0.12f, 0.02f));
        wall.Flat(Berry, 0.06f, Tilted(Rounded(1.43f, 1.05f, 0.09f, 0.68f, 0.03f), -3), Tilted(Rounded(1.49f, 1.2f, 0.09f, 0.53f, 0.03f), 5));
        wall.Flat(Brass, 0.08f, Circle(1.06f, 1.73f, 0.025f), Circle(1.5f, 1.73f, 0.025f));

        wall.Flat(Brass, 0.02f, Circle(-1.55f, 1.65f, 0.4f, 40));
        // The glass has a radius 4 cm smaller than the brass disc, which leaves a rim showing.
        wall.Flat(new(0xDD, 0xE6, 0xF4), 0.02f, Circle(-1.55f, 1.65f, 0.36f, 40));
        wall.Flat(Trim, 0.02f, Tilted(Rounded(-1.7f, 1.5f, 0.05f, 0.42f, 0.02f), -35), Tilted(Rounded(-1.58f, 1.52f, 0.025f, 0.26f, 0.01f), -35));
        wall.Piece(-2.15f, -0.95f, 0.45f, () =>
        {
            Cabinet(wall, -2.15f, 1.2f, 0.9f, Trim, rows: 3);
            Tulips(wall, -1.2f, 0.9f);
        });
        Plant(wall, 2.2f, size: 0.8f);
    }

    private static void FireplaceWall(WallBuilder wall)
    {
        wall.Level(new(0xFF, 0xD0, 0x80, 0x40), 0, Oval(0, 0.6f, 0.9f, 0.55f));
        Landscape(wall, -0.5f, 1.5f, 1, 0.7f, Plum);
        wall.Piece(-0.85f, 0.85f, 0.4f, () =>
        {
            wall.Block(Clay, Rect(-0.75f, 0, 1.5f, 1.1f), 0, 0.32f);
            // Nine rows of four bricks, with odd rows moved by 0.15 m. Brick 13 is in column 1 of
            // row 3, counted from 0, at x -0.24 and y 0.384. Every fifth brick, from number 2 on,
            // is left out, and the darker block shows there.
            wall.Flat(Lighter(Clay, 0.2f), 0.32f, Enumerable.Range(0, 36).Where(static i => i % 5 != 2)
                .Select(static i => Rounded(-0.72f + (i % 4 * 0.33f) + (i / 4 % 2 * 0.15f), 0.03f + (i / 4 * 0.118f), 0.29f, 0.09f, 0.015f)));
            // Drawn over the bricks. The plain rectangle fills the lower corners that the rounded
            // one cuts off; glow, flames and logs then go on top, in that order.
            wall.Flat(Darker(Plum, 0.6f), 0.32f, Rounded(-0.45f, 0.02f, 0.9f, 0.78f, 0.2f), Rect(-0.45f, 0, 0.9f, 0.3f));
            wall.Glow(0, 0.36f, 0.36f, 0.32f);
            wall.Flat(new(0xF2, 0x74, 0x4C), 0.32f, Leaf(new(-0.1f, 0.06f), new(-0.22f, 0.48f), 0.22f), Leaf(new(0, 0.06f), new(0.02f, 0.66f), 0.3f), Leaf(new(0.1f, 0.06f), new(0.23f, 0.44f), 0.2f));
            wall.Flat(new(0xFF, 0xD0, 0x5A), 0.32f, Leaf(new(-0.04f, 0.06f), new(-0.07f, 0.36f), 0.14f), Leaf(new(0.03f, 0.06f), new(0.06f, 0.44f), 0.15f));
            wall.Flat(Wood, 0.33f, Tilted(Rounded(-0.3f, 0.05f, 0.5f, 0.09f, 0.04f), 8), Tilted(Rounded(-0.16f, 0.05f, 0.48f, 0.09f, 0.04f), -9));
            wall.Block(Trim, Rounded(-0.85f, 1.1f, 1.7f, 0.09f, 0.02f), 0, 0.4f);
            Candle(wall, -0.68f, 1.19f, 0.2f, 0.22f);
            Candle(wall, -0.56f, 1.19f, 0.26f, 0.14f);
            Tulips(wall, 0.66f, 1.19f);
        });

        wall.Block(Wood, Rect(1.3f, 1.45f, 1, 0.04f), 0, 0.12f);
        foreach (var (x, color) in ((float, SKColor)[])[(1.36f, Berry), (1.66f, Teal), (1.96f, Mustard)])
        {
            wall.Flat(color, 0.06f, Rect(x, 1.49f, 0.27f, 0.27f));
            wall.Flat(Plum, 0.06f, Circle(x + 0.135f, 1.625f, 0.09f));
            wall.Flat(Light, 0.06f, Circle(x + 0.135f, 1.625f, 0.03f));
        }

        wall.Piece(1.2f, 2.4f, 0.45f, () =>
        {
            Cabinet(wall, 1.2f, 1.2f, 0.7f, Wood, rows: 2);
            wall.Block(Berry, Rounded(1.4f, 0.7f, 0.5f, 0.09f, 0.02f), 0.05f, 0.42f);
            // Heights build up from the cabinet: 0.7 for its top, 0.79 for the box on it and 0.805
            // for the disc, so a new cabinet height moves all three.
            wall.Round(Plum, 1.62f, 0.24f, (0.79f, 0.16f), (0.805f, 0.16f), lid: Plum);
            wall.Level(Mustard, 0.805f, Circle(1.62f, 0.24f, 0.05f));
        });
        Plant(wall, -1.5f, size: 1.15f);
    }

    private static void Window(WallBuilder wall, float x, float y, float width, float height)
    {
        const int Bands = 14;
        wall.Flat(Trim, 0, Rect(x - 0.06f, y - 0.06f, width + 0.12f, height + 0.12f));
        for (var band = 0; band < Bands; band++)
        {
            var sky = Mix(new(0xFF, 0xD6, 0xA4), new(0xF0, 0x8C, 0xAE), band / (Bands - 1f));
            // A band is half as high again as its share, so the next one overlaps it and no seam
            // shows. The minimum holds the last band to its 1/14 of the height, so it ends at the
            // top of the window.
            wall.Flat(sky, 0, Rect(x, y + (height * band / Bands), width, Math.Min(height * 1.5f / Bands, height * (Bands - band) / Bands)));
        }

        wall.Glow(x + (width * 0.7f), y + 0.5f, 0.32f);
        wall.Flat(Light, 0, Circle(x + (width * 0.7f), y + 0.5f, 0.13f));
        float[] roofs = [0.3f, 0.48f, 0.24f, 0.56f, 0.36f, 0.27f, 0.42f];
        var house = width / roofs.Length;
        wall.Flat(new(0xB8, 0x5C, 0x8C), 0, roofs.Select((roof, i) => Rect(x + (i * house), y, house, roof)));
        // Two panes for each full 0.1 m of a house above its first 0.03 m; every third one stays
        // dark. The second house, 0.48 m high, has four floors and eight panes, of which numbers 2
        // and 5 are dark.
        wall.Flat(Light, 0, roofs.SelectMany((roof, i) => Enumerable.Range(0, 2 * (int)((roof - 0.03f) / 0.1f)).Where(pane => (pane + i) % 3 != 0)
            .Select(pane => Rect(x + ((i + 0.2f + (pane % 2 * 0.38f)) * house), y + 0.04f + (pane / 2 * 0.1f), 0.04f, 0.05f))));
        wall.Flat(Trim, 0, Rect(x + (width / 2) - 0.02f, y, 0.04f, height), Rect(x, y + (height * 0.62f), width, 0.035f));
        wall.Block(Trim, Rect(x - 0.1f, y - 0.08f, width + 0.2f, 0.05f), 0, 0.1f);

        var top = y + height + 0.1f;
        foreach (var (edge, inward) in ((float, float)[])[(x - 0.24f, 1), (x + width + 0.24f, -1)])
        {
            // Folds of cloth, gathered by a tie at the height of the sill.
            for (var fold = 4; fold > 0; fold--)
            {
                // The widest fold comes first and narrower ones cover it from the outer edge,
                // which leaves stripes. The sign of inward mirrors the outline for the right side.
                // The lowest points are measured from the floor, not the window, so y has to be
                // above 0.55 for the outline to run downwards.
                var spread = inward * fold / 4;
                wall.Flat(fold % 2 == 0 ? Berry : Lighter(Berry, 0.14f), 0.1f,
                [[
                    new(edge, top), new(edge + (0.46f * spread), top), new(edge + (0.43f * spread), top - 0.45f), new(edge + (0.33f * spread), top - 0.85f),
                    new(edge + (0.17f * spread), y + 0.15f), new(edge + (0.25f * spread), 0.7f), new(edge + (0.27f * spread), 0.14f), new(edge, 0.14f),
                ]]);
            }

            // Centred on the gathered cloth, which is 0.17 m wide here, and 2 cm wider on both
            // sides.
            wall.Flat(Mustard, 0.1f, Rounded(edge + (inward * 0.085f) - 0.105f, y + 0.12f, 0.21f, 0.06f, 0.025f));
        }

        wall.Flat(Brass, 0.1f, Rounded(x - 0.32f, top - 0.01f, width + 0.64f, 0.035f, 0.015f));
    }

    private static void Frame(WallBuilder wall, float x, float y, float width, float height, SKColor canvas)
    {
        wall.Flat(Darker(Wallpaper, 0.14f), 0, Rect(x + 0.015f, y - 0.02f, width, height));
        wall.Block(Trim, Rect(x, y, width, height), 0, 0.03f);
        wall.Flat(canvas, 0.03f, Rect(x + 0.04f, y + 0.04f, width - 0.08f, height - 0.08f));
    }

    private static void Landscape(WallBuilder wall, float x, float y, float width, float height, SKColor tone)
    {
        // The outline runs from the lower right corner to the lower left and then along the ridge
        // back to the right, so it does not cross itself. With a level of 0.42 the ridge stays
        // between 0.35 and 0.49 of the picture's height.
        Vector2[] Hills(float level, float phase) =>
        [
            new(x + width - 0.04f, y + 0.04f), new(x + 0.04f, y + 0.04f),
            .. Enumerable.Range(0, 13).Select(i => new Vector2(x + 0.04f + ((width - 0.08f) * i / 12), y + (height * (level + (0.07f * MathF.Sin(phase + (i * 0.6f))))))),
        ];

        Frame(wall, x, y, width, height, Lighter(tone, 0.45f));
        wall.Flat(Light, 0.03f, Circle(x + (width * 0.66f), y + (height * 0.68f), Math.Min(width, height) * 0.11f));
        // The far hills come first, then the lower and darker near ones over them.
        wall.Flat(Lighter(tone, 0.15f), 0.03f, Hills(0.42f, 0));
        wall.Flat(Darker(tone, 0.15f), 0.03f, Hills(0.27f, 2.5f));
    }
}
