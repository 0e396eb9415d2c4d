/*
 * Lays the game's controls out on one sheet at fixed coordinates, section by section. Build is a
 * single nested expression, small helpers each make one sample, and At puts a finished node in its
 * place. Nothing flows except inside the colour grid and the rows of type, so a sample that grows
 * or moves does not shift its neighbours, and their coordinates have to be changed by hand.
 */
namespace Kestrune.Gallery;

/// <summary>Every part of the game's look in each of its states.</summary>
public sealed class PartsPage : GalleryPage
{
    /// <summary>
    /// Samples share the span from 16 to 359. Three buttons of 109 at 16, 133 and 250 leave gaps of
    /// 8 and end at 359; the row below reaches the same edge with widths of 128, 128 and 71.
    /// </summary>
    public override Node Build() => new Container
    {
        Width = Length.Fill, Height = Length.Fill,
        Children =
        [
            Head("Go on: normal, pressed, off", 16),
            At(16, 37, new RoseButton { Text = "Collect", Width = 109 }),
            At(133, 37, new RoseButton { Text = "Collect", Width = 109 }),
            At(250, 37, new RoseButton { Text = "Off", Width = 109, Enabled = false }),

            Head("Pay: coins, gifts. Second choice. Text only", 103),
            At(16, 124, new GoldButton { Text = "Buy", Price = "<sprite name=Coins> 15", Width = 128, ButtonSize = ButtonSize.Medium }),
            At(152, 124, new VioletButton { Text = "Give", Price = "<sprite name=Gifts> 2", Width = 128, ButtonSize = ButtonSize.Medium }),
            At(288, 124, new WhiteButton { Text = "Later", Width = 71, ButtonSize = ButtonSize.Medium }),

            Head("Bubbles: theirs, free, coins, gifts, new chapter", 182),
            At(16, 203, Bubble(BubbleKind.Theirs)),
            At(84, 203, Bubble(BubbleKind.Yours)),
            At(151, 203, Bubble(BubbleKind.Coins)),
            At(219, 203, Bubble(BubbleKind.Gifts)),
            At(287, 203, Bubble(BubbleKind.NewChapter)),

            Head("Balance, experience, count, switch on and off", 252),
            At(16, 273, new BalancePill { Currency = "Coins", Amount = "240" }),
            At(130, 280, new ExperienceChip { Text = "<sprite name=Exp> +5" }),
            At(183, 281, new CountBadge { Count = 3 }),
            At(211, 275, new Switch { On = true }),
            At(271, 275, new Switch()),

            Head("Round buttons 44, tile on and off, thumbnail corner 12", 319),
            At(16, 348, new RoundButton(Icons.Back)),
            At(69, 348, new RoundButton(Icons.Gallery) { Color = Colors.Blush, IconColor = Colors.Rose, Count = 2 }),
            At(122, 340, Tile("On", true)),
            At(207, 340, Tile("Off", false)),
            At(292, 340, new Box
            {
                Width = 50, Height = 60, Corners = Sizes.SmallCorner, Color = Colors.Empty,
                Children = [new Icon(Icons.Lock) { Color = Colors.InkOff, Anchor = Anchor.Center }],
            }),

            Head("Colours", 410),
            new Grid
            {
                Position = new(16, 431), Columns = 6, Spacing = 6, Width = 343,
                Children =
                [
                    Swatch("3A1231", Colors.Ink), Swatch("74506A", Colors.InkSoft), Swatch("D81E5B", Colors.Rose),
                    Swatch("FFE0E8", Colors.RoseTint), Swatch("FFE7EB", Colors.Blush), Swatch("FFF8F4", Colors.Cream),
                    Swatch("FFC23D", Colors.Gold), Swatch("8A4B00", Colors.GoldText), Swatch("7446D4", Colors.Violet),
                    Swatch("EDE4FF", Colors.VioletTint), Swatch("12704D", Colors.MintText), Swatch("2A0E2C", Colors.Night),
                ],
            },

            Head("Type", 515),
            Line(537, ("Hero 34", TextStyle.Hero), ("Title 24", TextStyle.Title), ("Head 18", TextStyle.Head)),
            Line(575, ("Body 16", TextStyle.Body), ("Small 14", TextStyle.Small), ("Tiny 12", TextStyle.Tiny), ("soft text", TextStyle.Body.In(Colors.InkSoft))),
        ],
    };

    /// <summary>
    /// Changes the given node and returns that same node, so a call can stand directly in the list
    /// of children. A Position set earlier is overwritten.
    /// </summary>
    private static Node At(float x, float y, Node node)
    {
        node.Position = new(x, y);
        return node;
    }

    private static Node Head(string text, float y) => At(16, y, new Label { Text = text, Style = TextStyle.Tiny.In(Colors.InkSoft) });

    private static Node Bubble(BubbleKind kind)
    {
        var paper = new BubblePaper { Kind = kind };
        // The text colour is read from the paper once, when the label is made, so Kind is set
        // before this and a later change of Kind would not reach the label.
        paper.Add(new Label { Text = "Hello", Style = TextStyle.Body.In(paper.TextColor), Margin = new(11, 8, 11, 9) });
        return paper;
    }

    /// <summary>
    /// The with expression copies the small style, so the heavier weight stays in this tile and the
    /// shared style keeps its own.
    /// </summary>
    private static Node Tile(string text, bool on) =>
        new SelectTile { Width = 76, Height = 60, On = on, Content = new Label { Text = text, Style = TextStyle.Small with { Weight = 800 } } };

    /// <summary>
    /// The text is typed at each call and not derived from the colour, so a changed colour needs
    /// its hex text changed as well.
    /// </summary>
    private static Node Swatch(string text, SKColor color) => new Box
    {
        Width = Length.Fill, Height = 34, Corners = 10, Color = color, Shadow = Shadows.Card,
        Children =
        [
            new Label
            {
                // Weighs the channels into a brightness from 0 to 255, with green counting most,
                // and picks dark text above 140. FFC23D gives about 198 and gets ink; D81E5B gives
                // about 93 and gets white.
                Text = text, Anchor = Anchor.Center, MaxLines = 1,
                Style = new TextStyle { Weight = 800, Size = 11, LineHeight = 14, Color = color.Red * 0.3f + color.Green * 0.59f + color.Blue * 0.11f > 140 ? Colors.Ink : SKColors.White },
            },
        ],
    };

    /// <summary>
    /// Spreads the samples over 343, the width of the colour grid, and aligns them at their lower
    /// edges, so that large and small type end on one line.
    /// </summary>
    private static Node Line(float y, params (string Text, TextStyle Style)[] texts)
    {
        var row = new Row { Width = 343, Position = new(16, y), Justify = Justify.Between, Align = Align.End };
        foreach (var (text, style) in texts)
            row.Add(new Label { Text = text, Style = style });
        return row;
    }
}
