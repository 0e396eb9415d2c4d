/*
 * Offers buttons that start the busy overlays of the running game's PopupManager, and a switch
 * that shows or hides a label. Each button also takes its overlay away again, because the page
 * would otherwise stay covered.
 */
using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>The busy overlays: the fade, the waiting indicator and the scene loader.</summary>
public sealed class CoversPage : GalleryPage
{
    public override Node Build()
    {
        var popups = RunningGame.Get<PopupManager>();

        var hint = new Label { Text = "The switch is off.", Style = TextStyle.Body };
        var toggle = new Switch();
        // The event passes the switch's value negated, so the hint is active while the switch is
        // off, which is also how the page starts.
        new InvertedToggleEvent(toggle).onValueChangedInverse += off => hint.Active = off;
        return new Column
        {
            Anchor = Anchor.Center, Width = 260, Spacing = 12, Align = Align.Stretch,
            Children =
            [
                NewButton("Fade", () => popups.FadeIn(() => popups.FadeOut())),
                NewButton("Wait", () => popups.SplashFadeIn(() => popups.SplashFadeOut())),
                NewButton("Load", async () =>
                {
                    // Hiding directly after showing plays the loader's way in and out, with no
                    // scene loaded between.
                    popups.ShowSceneLoader();
                    await popups.HideSceneLoader();
                }),
                new Row { Spacing = 12, Align = Align.Center, Children = [toggle, hint] },
            ],
        };
    }

    private static WhiteButton NewButton(string text, Action action)
    {
        var button = new WhiteButton { Text = text, ButtonSize = ButtonSize.Medium, Width = Length.Fill };
        button.ClickEvent += action;
        return button;
    }
}
