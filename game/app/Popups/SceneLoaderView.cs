/*
 * Covers the screen with a page background, a heart and a line of text. PopupManager keeps one
 * instance, calls ShowText before each showing and toggles Active.
 */
namespace Kestrune.Views;

/// <summary>The full-screen loading view, with a tip.</summary>
internal sealed class SceneLoaderView : Container
{
    private readonly BeatingHeart _heart;
    private readonly Label _tipsText;

    public SceneLoaderView()
    {
        Name = nameof(SceneLoaderView);
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
        Children =
        [
            new PageBackground(),
            new Column
            {
                Anchor = Anchor.Center, Align = Align.Center, Spacing = 32, Width = 280,
                Children =
                [
                    _heart = new BeatingHeart { Width = 72, Height = 72 },
                    _tipsText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Width = Length.Fill },
                ],
            },
        ];
    }

    public void ShowText(string text, bool isLoading)
    {
        _tipsText.Text = text;
        // The heart rests when ShowCurtain passes false, since only a notice is shown then.
        _heart.Rests = !isLoading;
    }
}
