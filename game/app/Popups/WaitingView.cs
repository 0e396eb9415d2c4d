namespace Kestrune.Views;

/// <summary>Says that something outside is being waited for. Taps go through it: whoever gets tired of waiting can go on.</summary>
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
