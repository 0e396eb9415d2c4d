namespace Kestrune.Views;

/// <summary>One gender option: a picture beside a label.</summary>
internal sealed class GenderToggleView : SelectTile
{
    private readonly Container _mark;

    /// <param name="people">Stands at the lower edge of the tile, at its left.</param>
    /// <param name="text">The label's text key.</param>
    public GenderToggleView(Node people, string text)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Add(new Row
        {
            Width = Length.Fill, Height = Length.Fill, Spacing = 8, Mask = Mask.Round(Sizes.CardCorner), Padding = new(8, 0, 12, 0),
            Children =
            [
                new Container { Width = 168, Height = Length.Fill, Children = [people] },
                new Label { Text = Localization.Get(text), Style = TextStyle.Head, Width = Length.Fill, Anchor = Anchor.Left, MaxLines = 2 },
            ],
        });
        Add(_mark = new Box
        {
            Width = Length.Fill, Height = Length.Fill, Active = false,

            // The selection border again, drawn over the picture.
            Border = Selected, Corners = Sizes.CardCorner,
            Children = [new CheckMark(Colors.Rose, 26) { Anchor = Anchor.TopRight, Margin = new(0, 10, 10, 0) }],
        });
    }

    protected override void OnChanged(bool on, bool animated)
    {
        base.OnChanged(on, animated);
        _mark.Active = on;
    }
}
