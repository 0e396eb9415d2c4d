namespace Kestrune;

/// <summary>The way to a goal.</summary>
public sealed class RoseProgress : ProgressBar
{
    public RoseProgress()
    {
        Width = Length.Fill;
        Height = 10;
        Track = Colors.Track;
        Gradient = Gradients.Progress;
    }
}
