/*
 * Builds a row of avatar and bubble that stays inactive until ShowTyping or ShowText runs. Both go
 * through Show, where an empty string selects the typing dots and any other text selects the
 * label, so one bubble serves both states.
 */
namespace Kestrune.Views;

/// <summary>A gift photo's caption: the character's avatar and a speech bubble.</summary>
internal sealed class PhotoPhase : Row
{
    private readonly Avatar _avatar;
    private readonly BubblePaper _bubble;
    private readonly TypingDots _typingEffect;
    private readonly Label _phaseText;

    public PhotoPhase()
    {
        Margin = new(12, 0, 0, 24);
        Anchor = Anchor.BottomLeft;
        Align = Align.End;
        Spacing = 5;
        Active = false;
        TakesTaps = false;
        Children =
        [
            _avatar = new Avatar(46) { Ring = 2, Margin = new(0, 0, 0, -4) },
            _bubble = new BubblePaper
            {
                Pivot = new(0, 1), MaxSize = new(maxWidth: Sizes.BubbleMaxWidth),
                Children =
                [
                    _phaseText = new Label { Style = TextStyle.Body, Margin = new(14, 8.5f) },
                    _typingEffect = new TypingDots { Margin = new(16, 13), Active = false },
                ],
            },
        ];
    }

    public Sprite? Avatar
    {
        set => _avatar.Picture = value;
    }

    public void ShowTyping() => Show("");

    public void ShowText(string text) => Show(text);

    /// <summary>
    /// ShowText with an empty string therefore also shows the dots. The text must not be null,
    /// because its length is read here.
    /// </summary>
    private void Show(string text)
    {
        Active = true;
        _typingEffect.Active = text.Length == 0;
        _phaseText.Active = text.Length > 0;
        _phaseText.Text = text;
        // Starting again from 0.2 makes the bubble pop at each change, growing out of its lower
        // left corner, where the pivot lies.
        _bubble.Scale = new(0.2f);
        _bubble.ScaleTo(1, Motion.Bubble).Ease(Easing.OutBack);
    }
}
