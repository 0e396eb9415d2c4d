/*
 * Builds the row of pills for the shop, the juice bar and the wheel, which the main screen's view
 * wires to its click events and badge counts. The pills start inactive, and SetHeaderButtons later
 * shows those whose signals are answered.
 */
namespace Kestrune.Views;

/// <summary>The white buttons above every page.</summary>
internal sealed class MainScreenHeader : Row
{
    private const float PillWidth = 109;

    public MainScreenHeader()
    {
        Width = Length.Fill;
        Height = Sizes.Header;
        Margin = new(Sizes.PageMargin, Sizes.HeaderTop, Sizes.PageMargin, 0);
        Spacing = 8;
        Children =
        [
            Shop = Pill("loc_header_shop", "shop"),
            JuiceBar = Pill("loc_header_juice_bar", "cocktail"),
            Wheel = Pill("loc_header_wheel", "ferris_wheel"),
        ];
    }

    public HeaderPill Shop { get; }

    public HeaderPill JuiceBar { get; }

    public HeaderPill Wheel { get; }

    private static HeaderPill Pill(string text, string picture)
    {
        // Starts hidden, so a button whose popup has no controller does not show up before the
        // menu's start event.
        var pill = new HeaderPill { Width = PillWidth, Text = Localization.Get(text), Active = false };
        pill.Picture.Sprite = InlineSprites.Find(picture);
        return pill;
    }
}
