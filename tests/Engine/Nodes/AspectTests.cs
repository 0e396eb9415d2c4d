/*
 * Checks values that depend on the shape of the screen, given as tables of aspect (height divided
 * by width) and value. Elements are hung on a node through ByAspect; the node is put on a
 * TestStage, some tests then resize it, and the node's own properties show what was applied.
 * Between two entries the value is interpolated, and outside the table the nearest entry holds.
 */
namespace Kestrune.Tests;

public sealed class AspectTests
{
    [Theory]
    [InlineData(1.8f, 10)]
    [InlineData(1.95f, 15)]
    [InlineData(2.1f, 30)]
    [InlineData(3, 40)]
    public void A_value_follows_the_shape_of_the_screen(float aspect, float value)
    {
        using var stage = new TestStage();
        // The table is deliberately unsorted. At 1.95 the value lies halfway between 10 and 20, at
        // 2.1 halfway between 20 and 40; 1.8 and 3 fall outside and take the end values.
        var row = stage.Add(new Row { ByAspect = [new AspectDependentSpacing((2.2f, 40), (1.9f, 10), (2, 20))] });

        stage.Stage.Resize(400, (int)MathF.Round(400 * aspect));

        Assert.Equal(value, row.Spacing, 0.01f);
    }

    [Fact]
    public void Letters_are_rounded_and_paddings_cut_and_the_rest_stays()
    {
        using var stage = new TestStage();
        // Size 16.5 becomes 16. The line height keeps its ratio of 1.5, giving 24, and the
        // smallest letter stays 8 high, so MinScale falls from 0.8 to 8 / 16.
        var label = stage.Add(new Label { Style = new() { Size = 10, LineHeight = 15 }, MinScale = 0.8f, ByAspect = [new AspectDependentAutoFontSize((2, 16.5f))] });
        // 12.9 and -3.7 lose their fractions towards zero, and top and bottom keep 5. Only
        // PreferredHeight is set, so the 1 in the width column is ignored and the 70 stays.
        var column = stage.Add(new Column
        {
            Padding = 5, Width = 70,
            ByAspect = [new AspectDependentLeftRightPadding((2, 12.9f, -3.7f)), new AspectDependentLayoutElement { PreferredHeight = true, PreferredSizes = [(2, 1, 90)] }],
        });

        Assert.Equal((16, 24, 0.5f), (label.Style.Size, label.Style.LineHeight, label.MinScale));
        Assert.Equal((new Edges(12, 5, -3, 5), new Vector2(70, 90)), (column.Padding, column.Size));
    }

    [Fact]
    public void The_canvas_can_be_narrower_on_a_long_screen()
    {
        using var stage = new TestStage();
        stage.Add(new Block { ByAspect = [new AspectDependentCanvasScaler((1.8f, 400), (2.2f, 300))] });
        Assert.Equal(400, stage.Stage.Size.X);

        // An aspect of 2 is halfway between the entries, so the canvas is 350 wide, and its height
        // follows from the shape: 350 * 2.
        stage.Stage.Resize(700, 1400);

        Assert.Equal(350, stage.Stage.Size.X, 0.01f);
        Assert.Equal(700, stage.Stage.Size.Y, 0.01f);
    }

    [Fact]
    public void An_empty_table_is_reported_and_changes_nothing()
    {
        using var log = new ErrorLog();
        using var stage = new TestStage();
        var element = new AspectDependentLayoutElement { PreferredWidth = true };

        var block = stage.Add(new Block { Width = 30, ByAspect = [element] });

        Assert.Equal((30, false, 1), (block.Size.X, element.Ready, log.Errors.Count));
    }
}
