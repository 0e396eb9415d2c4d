/*
 * Checks what the stage draws by comparing pixels, by counting how often a Block draws itself, and
 * by the rectangles that DrawChanges returns. Tests of partial drawing let DrawChanges update one
 * lasting bitmap after each frame, while TakePicture gives a separate picture. The random test
 * uses Branch to build a tree, Change to alter it and AssertSame to compare the two pictures. The
 * last test checks how window pixels map to canvas units.
 */
namespace Kestrune.Tests;

public sealed class DrawingTests
{
    /// <summary>
    /// Keeps its pixels from one DrawChanges to the next, so anything not cleared stays visible.
    /// xUnit creates a new instance, and so a new bitmap, for each test.
    /// </summary>
    private readonly SKBitmap _screen = new(new SKImageInfo(375, 667, SKColorType.Bgra8888, SKAlphaType.Premul));

    [Fact]
    public void Only_what_changed_is_drawn_again()
    {
        using var stage = new TestStage();
        using var canvas = new SKCanvas(_screen);
        var moving = new Block { Width = 20, Height = 20, Color = SKColors.Red };
        var still = new Block { Width = 20, Height = 20, Position = new(300, 600), Color = SKColors.Blue };
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Children = [moving, still] });

        Assert.Equal([new SKRectI(0, 0, 375, 667)], stage.Stage.DrawChanges(canvas));
        Assert.Empty(stage.Stage.DrawChanges(canvas));

        moving.Position = new(100, 100);
        moving.Position = new(200, 100);
        stage.Window.RunFrame();
        // Each rectangle is the block's place grown by one pixel and clipped to the screen: 200 to
        // 220 becomes 199 to 221, while 0 stays 0. The stop at (100, 100) was never drawn, so it
        // is not listed.
        Assert.Equal([new SKRectI(0, 0, 21, 21), new SKRectI(199, 99, 221, 121)], stage.Stage.DrawChanges(canvas));
        Assert.Equal((2, 1), (moving.Drawn, still.Drawn));
        Assert.Equal(SKColors.White, _screen.GetPixel(10, 10));
        Assert.Equal(SKColors.Red, _screen.GetPixel(210, 110));

        still.Active = false;
        stage.Window.RunFrame();
        Assert.Equal([new SKRectI(299, 599, 321, 621)], stage.Stage.DrawChanges(canvas));
        Assert.Equal(SKColors.White, _screen.GetPixel(310, 610));
    }

    /// <summary>Whatever happens to a tree, drawing only the changes must give the same picture as drawing it all.</summary>
    [Fact]
    public void Changes_never_leave_traces()
    {
        using var stage = new TestStage();
        using var canvas = new SKCanvas(_screen);
        var random = new Random(7);
        var all = new List<Node>();

        // Builds 40 containers on four levels, with three blocks in each of the 27 lowest, 81 in
        // all. Even levels are plain containers and odd ones columns, so changes meet both free
        // and automatic layout.
        Container Branch(int depth)
        {
            Container branch = depth % 2 == 0 ? new Container() : new Column { Spacing = 3, Padding = 2 };
            (branch.Width, branch.Height) = (depth == 0 ? Length.Fill : 200, depth == 0 ? Length.Fill : Length.Fit);
            if (depth == 2)
                branch.Mask = Mask.Rect;
            for (var i = 0; i < 3; i++)
                branch.Add(depth < 3 ? Branch(depth + 1) : new Block { Color = new((uint)random.Next() | 0xFF000000), Width = 40, Height = 30 });
            all.Add(branch);
            all.AddRange(branch.Children.OfType<Block>());
            return branch;
        }

        stage.Add(Branch(0));
        for (var step = 0; step < 300; step++)
        {
            for (var change = random.Next(4); change >= 0; change--)
            {
                var node = all[random.Next(all.Count)];
                // Leaves out the node and its descendants, since moving a node into itself would
                // make a cycle. Picks one of the first ten candidates, or null if there are too
                // few, and then case 7 does nothing.
                var parent = all.OfType<Container>().Where(other => other != node && !other.IsInside(node)).ElementAtOrDefault(random.Next(10));
                Change(node, random.Next(10), (float)random.NextDouble(), parent);
            }

            stage.Window.RunFrame();
            stage.Stage.DrawChanges(canvas);
            // Partial drawing goes on at each step, so traces can build up between comparisons.
            if (step % 3 == 0)
                AssertSame(stage.Window.TakePicture(), step);
        }
    }

    [Fact]
    public void What_is_hidden_is_not_drawn()
    {
        using var stage = new TestStage();
        var below = new Block { Width = 50, Height = 50 };
        var cover = new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.Blue };
        stage.Add(below);
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Children = [cover] });

        stage.Window.TakePicture().Dispose();
        Assert.Equal(0, below.Drawn);

        // Each round starts from a full, opaque cover, so one change alone must bring the block
        // below into the drawing: translucency, rounded corners or a gap at the edge. Four rounds
        // make the four drawings.
        foreach (var change in (Action[])[() => cover.Alpha = 0.9f, () => cover.Corners = 9, () => cover.Color = new(0, 0, 99, 99), () => cover.Position = new(1, 0)])
        {
            (cover.Alpha, cover.Corners, cover.Color, cover.Position) = (1, 0, SKColors.Blue, Vector2.Zero);
            change();
            stage.Window.TakePicture().Dispose();
        }

        Assert.Equal(4, below.Drawn);
    }

    [Fact]
    public void A_group_fades_as_a_whole()
    {
        using var stage = new TestStage();
        stage.Add(new Container
        {
            Alpha = 0.6f,
            Children = [new Block { Width = 50, Height = 50, Color = SKColors.Blue }, new Block { Width = 50, Height = 50, Color = SKColors.Black }],
        });

        using var picture = stage.Window.TakePicture();
        Assert.InRange(picture.GetPixel(25, 25).Blue, 99, 105);
    }

    [Fact]
    public void A_finished_picture_is_kept_while_it_moves_and_renewed_when_it_changes()
    {
        using var stage = new TestStage();
        var block = new Block { Width = 20, Height = 20 };
        var card = stage.Add(new Container { CacheAsPicture = true, Children = [block] });

        SKBitmap Next()
        {
            stage.Window.RunFrame();
            return stage.Window.TakePicture();
        }

        Next().Dispose();
        card.Position = new(50, 50);
        Next().Dispose();
        card.Alpha = 0.6f;
        using (var moved = Next())
        {
            Assert.Equal(1, block.Drawn);
            Assert.InRange(moved.GetPixel(60, 60).Blue, 99, 105);
        }

        card.Alpha = 1;
        block.Color = SKColors.Green;
        using (var changed = Next())
            Assert.Equal(SKColors.Green, changed.GetPixel(60, 60));
        Next().Dispose();
        (card.Scale, card.Brightness) = (new(2, 2), 0.5f);
        using (var dimmed = Next())
            Assert.InRange(dimmed.GetPixel(60, 60).Green, SKColors.Green.Green / 2 - 1, SKColors.Green.Green / 2 + 1);
        // Six pictures took three drawings of the block: one served the first three, and two more
        // were enough for the new colour and for the scaled, dimmed card.
        Assert.Equal(3, block.Drawn);
    }

    /// <summary>
    /// The expected size is in canvas units, the strip in pixels on each side. 1080 × 2400 gives
    /// 1080 / 375 = 2.88 pixels per unit and 2400 / 2.88 = 833 units of height. At 1600 × 900 the
    /// scale is 900 / 667 = 1.35, so 375 units take 506 pixels and leave (1600 - 506) / 2 = 547.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 375, 667, 0)]
    [InlineData(1080, 2400, 375, 833, 0)]
    [InlineData(400, 700, 381, 667, 0)]
    [InlineData(1600, 900, 375, 667, 547)]
    public void The_canvas_fills_the_window_or_leaves_wide_strips(int width, int height, int unitsWide, int unitsHigh, int strip)
    {
        using var stage = new TestStage();
        stage.Stage.Resize(width, height);
        var canvas = stage.Stage.Size;

        Assert.Equal(new Vector2(unitsWide, unitsHigh), Vector2.Round(canvas));
        Assert.Equal(height, stage.Stage.ToPixels(new(0, 0, canvas.X, canvas.Y)).Bottom);
        Assert.Equal(0, stage.Stage.FromPixels(new(strip, 0)).X, 1f);
        Assert.Equal(canvas.X, stage.Stage.FromPixels(new(width - strip, 0)).X, 1f);
    }

    private static void Change(Node node, int kind, float value, Container? parent)
    {
        switch (kind)
        {
            case 0: node.Position = new(value * 100, value * 50); break;
            case 1: node.Scale = new(0.5f + value); break;
            case 2: node.Rotation = value * 90; break;
            case 3: node.Alpha = value < 0.5f ? 1 : value; break;
            case 4: node.Active = value < 0.8f; break;
            case 5: node.Width = 20 + (value * 100); break;
            // Adding a node to its own parent again only changes its place among its siblings, and
            // with it the drawing order.
            case 6: node.Parent?.Add(node, (int)(value * 3)); break;
            case 7: parent?.Add(node); break;
            case 8 when node is Block block: block.Color = new((byte)(value * 255), 99, 0); break;
            case 9 when node is Container container: container.Mask = value < 0.3f ? Mask.Rect : null; break;
        }
    }

    /// <summary>
    /// Takes over the picture and disposes it, so the caller needs no using.
    /// </summary>
    private void AssertSame(SKBitmap whole, int step)
    {
        // Slanted edges can shift by one pixel under a different clip, so only differences two pixels thick count.
        var ours = _screen.Pixels;
        var theirs = whole.Pixels;
        bool Differs(int at) => ours[at] != theirs[at] && Math.Abs(ours[at].Red - theirs[at].Red) + Math.Abs(ours[at].Blue - theirs[at].Blue) > 4;

        // Looks for squares of two by two pixels: in rows of 375, at + 375 lies below and at + 376
        // diagonally below, hence the shorter loop.
        for (var at = 0; at < ours.Length - 376; at++)
        {
            if (Differs(at) && Differs(at + 1) && Differs(at + 375) && Differs(at + 376))
                Assert.Fail($"Step {step}: a trace at {at % 375}, {at / 375}.");
        }

        whole.Dispose();
    }
}
