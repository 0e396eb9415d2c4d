/*
 * Builds a full-size layer that starts inactive and transparent, so PopupManager can activate it
 * first and then fade it in without a jump.
 */
namespace Kestrune.Views;

/// <summary>Dims the screen behind a reward.</summary>
internal sealed class VeilView : Box
{
    public VeilView()
    {
        Name = nameof(VeilView);
        Width = Length.Fill;
        Height = Length.Fill;
        Color = Colors.Night;
        TakesTaps = false;
        Active = false;
        Alpha = 0;
    }
}
