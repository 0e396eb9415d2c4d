/*
 * Centres a beating heart on a small panel inside a full-size container that starts hidden.
 * PopupManager sets Alpha back to 1 on each showing, because SplashFadeOut leaves it at 0.
 */
namespace Kestrune.Views;

/// <summary>The waiting indicator for external services. It does not block taps.</summary>
internal sealed class WaitingView : Container
{
    public WaitingView()
    {
        Name = nameof(WaitingView);
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Active = false;
        Children =
        [
            new Box
            {
                Width = 88, Height = 88, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Sizes.PopupCorner, Shadow = Shadows.Popup,
                Children = [new BeatingHeart { Width = 40, Height = 40, Anchor = Anchor.Center }],
            },
        ];
    }
}
