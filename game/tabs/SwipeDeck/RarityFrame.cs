/*
 * Lays out the pieces of a card's frame once, then dresses them for a rarity number as often as
 * needed. The constructor fixes sizes and places but sets no sprite, colour or text. Those come
 * from SetRarity, which also switches the whole box on or off.
 */
namespace Kestrune.Views;

/// <summary>The frame, ribbon and gem of a rare card. Common cards, of rarity 0, have none.</summary>
internal sealed class RarityFrame : Box
{
    private const float Thickness = 6;

    private readonly Dictionary<string, Picture> _pieces;
    private readonly Label _label;

    public RarityFrame()
    {
        Width = Height = Length.Fill;

        // The pieces are straight. The box's own border draws the round corners between them.
        Corners = CardView.Corner;
        var (across, down) = (new Edges(CardView.Corner, 0), new Edges(0, CardView.Corner));
        // Each key is also the middle of a sprite name: "gem" at rarity 2 asks for card_gem_2.
        // Renaming a key therefore needs renamed sprites.
        _pieces = new()
        {
            ["left"] = new() { Width = Thickness, Height = Length.Fill, Fit = Fit.Stretch, Anchor = Anchor.Left, Margin = down },
            ["right"] = new() { Width = Thickness, Height = Length.Fill, Fit = Fit.Stretch, Anchor = Anchor.Right, Margin = down },
            ["top"] = new() { Width = Length.Fill, Height = Thickness, Fit = Fit.Stretch, Anchor = Anchor.Top, Margin = across },
            ["bottom"] = new() { Width = Length.Fill, Height = Thickness, Fit = Fit.Stretch, Anchor = Anchor.Bottom, Margin = across },
            ["gem"] = new() { Width = 32, Height = 32, Anchor = Anchor.Bottom, Position = new(0, 13) },
            ["tape"] = new() { Width = 132, Height = 37, Anchor = Anchor.Top, Position = new(0, -15) },
        };
        _label = new Label { Anchor = Anchor.Center, MaxLines = 1 };

        // The ribbon stands out above the frame, and its words lie on its front band.
        var band = new Box { Width = 108, Height = 27, Anchor = Anchor.Top, Position = new(0, -13), Children = [_label] };
        Children = [.. _pieces.Values, band];
    }

    public void SetRarity(int rarity)
    {
        // At 0 the box is only switched off. Sprites, border and label keep their last values
        // until the next rarity other than 0.
        Active = rarity != 0;
        if (!Active)
            return;

        foreach (var (name, piece) in _pieces)
            piece.SpriteId = $"card_{name}_{rarity}";

        (string Term, SKColor Frame, SKColor Text)? look = rarity switch
        {
            1 => ("loc_cards_vip", Colors.Violet, Colors.Paper),
            2 => ("loc_cards_epic", new SKColor(0x2A, 0x94, 0xAC), Colors.Ink),
            3 => ("loc_cards_legendary", new SKColor(0xE6, 0x96, 0x38), Colors.Ink),
            _ => null,
        };
        // A rarity outside 1 to 3, such as 4, stops here with the box active and its sprites set,
        // but with the border and label unchanged.
        if (look is not var (term, frame, text))
            return;

        // The same thickness as the straight pieces, so that the corners meet them evenly.
        Border = new(frame, Thickness);
        _label.Style = TextStyle.Small.In(text) with { Weight = 800 };
        _label.Text = Localization.Get(term);
    }
}
