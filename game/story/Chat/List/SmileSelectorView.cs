namespace Kestrune.Views;

/// <summary>Two smiles under the character's line, one of which the player can put on it.</summary>
public sealed class SmileSelectorView : Box
{
    private readonly Row _variants;

    public SmileSelectorView()
    {
        Active = false;
        Solid = true;
        Color = Colors.Paper;
        Corners = Corners.Round;
        Shadow = Shadows.Card;
        Pivot = new(0, 0);
        Height = Sizes.Touch;
        Children = [_variants = new Row { Height = Length.Fill, Padding = new(6, 0), Align = Align.Center }];
    }

    /// <summary>The number of the chosen one, from 0.</summary>
    public event Action<int>? SelectSmileEvent;

    /// <summary>Those of the line that was here before are gone, and so is whoever listened to them.</summary>
    /// <param name="smiles">From left to right.</param>
    /// <param name="gain">What either of them earns, in pictures and numbers.</param>
    public void SetVariants(IReadOnlyList<(string SmileId, string Price)> smiles, string gain)
    {
        SelectSmileEvent = null;
        _variants.Children =
        [
            .. smiles.Select((smile, i) => NewVariant(i, smile.SmileId, smile.Price)),
            new Label { Text = gain, Style = TextStyle.Tiny.In(Colors.InkSoft), Margin = new(4, 0, 8, 0), MaxLines = 1 },
        ];
    }

    public void ShowPanel(bool animated)
    {
        Active = true;
        if (!animated)
            return;

        Scale = new(0.4f);
        this.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack);
    }

    public void HidePanel() => Active = false;

    private Button NewVariant(int index, string smileId, string price)
    {
        var button = new Button
        {
            Name = smileId, MinSize = new(Sizes.Touch),
            Children =
            [
                new Row
                {
                    Anchor = Anchor.Center, Align = Align.Center, Spacing = 2, Margin = new(4, 0),
                    Children =
                    [
                        new Label { Text = RichText.Sprite(smileId), Style = TextStyle.Title },
                        new Label { Text = price, Style = TextStyle.Tiny, Active = price.Length > 0 },
                    ],
                },
            ],
        };
        button.ClickEvent += () => SelectSmileEvent?.Invoke(index);
        return button;
    }
}
