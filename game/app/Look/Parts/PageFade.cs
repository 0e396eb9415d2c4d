namespace Kestrune;

/// <summary>A gradient that fades out a list behind a button floating over its end.</summary>
public sealed class PageFade : Box
{
    public PageFade()
    {
        Width = Length.Fill;
        Height = 100;
        Anchor = Anchor.Bottom;
        TakesTaps = false;
        Gradient = Gradient.Linear(180, (0, Colors.Blush.WithAlpha(0)), (0.35f, Colors.Blush.WithAlpha(0xE0)), (0.7f, Colors.Blush), (1, Colors.Blush));
    }
}
