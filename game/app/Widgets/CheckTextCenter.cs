namespace Kestrune.Views;

/// <summary>A centred number beside a picture: it moves to the right as it gets longer, and so grows away from the picture.</summary>
public sealed class CheckTextCenter : Label
{
    private const float StartPositionX = -22;
    private const float StartPreferredWidth = 4.1f;

    /// <summary>So many units of text move it by one.</summary>
    private const float Delta = 2.5f;

    protected override void OnResize() => Position = Position with { X = StartPositionX + ((PreferredSize().X - StartPreferredWidth) / Delta) };
}
