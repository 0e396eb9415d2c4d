/*
 * Builds a fixed tree once in its constructor: a veil and, over it, a centred column with a
 * beating heart in a box and a localised line of text. It wires up no button or timer, so closing
 * comes from LoadingAdsController, on HideLoadingAdsPopupSignal.
 */
namespace Kestrune.Views.Popups;

/// <summary>The waiting overlay before an interstitial, which prevents accidental taps on the advert.</summary>
public sealed class LoadingAdsViewPopup : AnimatedPopupView
{
    public LoadingAdsViewPopup()
    {
        DefaultEscape = false;
        hidePreviosWindow = false;
        Children =
        [
            new PopupVeil(),
            new Column
            {
                Anchor = Anchor.Center, Align = Align.Center, Spacing = 24, Width = 280,
                Children =
                [
                    new Box
                    {
                        // The 40-unit heart centred in 88 units leaves a margin of 24 on each
                        // side.
                        Width = 88, Height = 88, Color = Colors.Paper, Corners = Sizes.PopupCorner, Shadow = Shadows.Popup,
                        Children = [new BeatingHeart { Width = 40, Height = 40, Anchor = Anchor.Center }],
                    },
                    new Label
                    {
                        Text = Localization.Get("loc_advert_coming"), Style = TextStyle.Head.In(SKColors.White),
                        TextAlign = TextAlign.Center, Width = Length.Fill,
                    },
                ],
            },
        ];
    }
}
