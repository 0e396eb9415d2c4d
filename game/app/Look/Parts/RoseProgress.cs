/*
 * A progress bar preset with full width, fixed height and the shared colours.
 */
namespace Kestrune;

/// <summary>The standard progress bar.</summary>
public class RoseProgress : ProgressBar
{
    public RoseProgress()
    {
        Width = Length.Fill;
        Height = 10;
        Track = Colors.Track;
        Gradient = Gradients.Progress;
    }
}
