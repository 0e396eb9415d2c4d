namespace Kestrune.Views;

/// <summary>A centred number to the right of an icon. It shifts right as it gets longer, so that it never overlaps the icon.</summary>
public sealed class CheckTextCenter : Label
{
    private const float StartPositionX = -22;
    private const float StartPreferredWidth = 4.1f;

    /// <summary>Units of text width per unit of shift.</summary>
    private const float Delta = 2.5f;

    protected override void OnResize() => Position = Position with { X = StartPositionX + ((PreferredSize().X - StartPreferredWidth) / Delta) };
}
