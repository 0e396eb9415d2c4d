namespace Kestrune.Views;

/// <summary>The progress of a gift button: dots, or a ring around the picture while a countdown takes their place. The button places both.</summary>
internal sealed class GiftProgressView(SKColor color, SKColor track)
{
    public GiftProgressDots Dots { get; } = new(color, track);

    public ProgressRing Ring { get; } = new() { Thickness = 3, Color = color, Track = track, Anchor = Anchor.Center, Active = false };

    public void Show(int countStage, bool isAnim)
    {
        foreach (var progress in (ReadOnlySpan<Progress>)[Dots, Ring])
        {
            if (isAnim && progress.Live)
                progress.ValueTo(GiftProgressDots.FillOf(countStage), Motion.Count);
            else
                progress.Value = GiftProgressDots.FillOf(countStage);
        }
    }
}
