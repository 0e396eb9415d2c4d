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

    /// <summary>The index of the chosen smile.</summary>
    public event Action<int>? SelectSmileEvent;

    /// <summary>The experience for the first smile. Both earn the same, so the panel shows this one only.</summary>
    public XpView XpViewSmile1 { get; } = new() { ExperienceSource = ExperienceSource.Smile };

    public XpView XpViewSmile2 { get; } = new() { ExperienceSource = ExperienceSource.Smile };

    /// <summary>Replaces the smiles and drops the previous subscribers of <see cref="SelectSmileEvent"/>.</summary>
    public void SetVariants(IEnumerable<SmileVariant> smiles)
    {
        SelectSmileEvent = null;
        _variants.Children =
        [
            .. smiles.Take(2).Select((smile, i) => NewVariant(i, smile.SmileId, smile.CurrencyPrice)),
            new Label { Text = ExperienceChip.TextOf(XpViewSmile1.Experience), Style = TextStyle.Tiny.In(Colors.InkSoft), Margin = new(4, 0, 8, 0), MaxLines = 1 },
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

    private void OnSelectSmileEvent(int index) => SelectSmileEvent?.Invoke(index);

    private Button NewVariant(int index, string smileId, CurrencyPrice price)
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
                        new Label { Text = ChatVariantResources.PriceText(price), Style = TextStyle.Tiny, Active = price.Price > 0 },
                    ],
                },
            ],
        };
        button.ClickEvent += () => OnSelectSmileEvent(index);
        return button;
    }
}
