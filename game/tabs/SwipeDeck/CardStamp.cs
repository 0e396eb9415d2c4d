namespace Kestrune.Views;

/// <summary>The word that fades in on a dragged card and says what letting go will do.</summary>
internal sealed class CardStamp : Box
{
    public CardStamp(string icon, string text, SKColor color)
    {
        Height = 60;
        Margin = new(16, 0, 16, 104);
        Color = color;
        Corners = Corners.Round;
        Border = new(Colors.Paper, 4);
        CacheAsPicture = true;
        Children =
        [
            new Row
            {
                Height = Length.Fill, Align = Align.Center, Spacing = 7, Padding = new(19, 0, 23, 0),
                Children =
                [
                    new Icon(icon) { Color = Colors.Paper, Width = 27, Height = 27 },
                    new Label { Text = text, Style = TextStyle.Title.In(Colors.Paper), MaxLines = 1 },
                ],
            },
        ];
    }
}
