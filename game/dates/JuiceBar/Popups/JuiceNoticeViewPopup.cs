/*
 * Builds the notice once from two localization keys and leaves partners and body text to be filled
 * later. InitCards hands the partners to the pair view, and subclasses write the body through
 * Text. The cross closes the popup directly, while the main button goes through OnContinue, which
 * by default only raises an event for a controller to handle.
 */
namespace Kestrune.Views.Popups;

/// <summary>The layout of the notices around the juice bar: the two partners, a title, a text and one button.</summary>
public abstract class JuiceNoticeViewPopup : AnimatedPopupView
{
    private readonly JuicePairView _pair = new(drinkSize: 44) { Height = 176 };
    private readonly Label _text;

    protected JuiceNoticeViewPopup(string titleKey, string buttonKey)
    {
        var continueButton = new RoseButton { Name = "Continue", Text = Localization.Get(buttonKey), Width = Length.Fill, Margin = new(0, 4, 0, 0) };
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Padding = new(Sizes.PopupMargin, 20, Sizes.PopupMargin, Sizes.PopupMargin), Spacing = 16, Align = Align.Center,
                        Children =
                        [
                            new Label { Text = Localization.Get(titleKey), Style = TextStyle.Title, TextAlign = TextAlign.Center, Margin = new(32, 0) },
                            _pair,
                            _text = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            continueButton,
                        ],
                    },
                    closeButton,
                ],
            },
        ];

        // OnContinue is virtual, so this subscription reaches a subclass's override.
        continueButton.ClickEvent += OnContinue;
        closeButton.ClickEvent += Close;
    }

    public event Action? ContinueButtonTapEvent;

    protected string Text
    {
        set => _text.Text = value;
    }

    public virtual void InitCards(ProfileData left, ProfileData right) => _pair.Show(left, right);

    /// <summary>
    /// The profile names are keys as well: each is looked up first, then passed on with left as the
    /// first argument and right as the second.
    /// </summary>
    protected static string WithNames(string key, ProfileData left, ProfileData right) =>
        Localization.Get(key, Localization.Get(left.ProfileName), Localization.Get(right.ProfileName));

    /// <summary>
    /// The tap does not close the popup by itself; without a subscriber it has no effect.
    /// </summary>
    protected virtual void OnContinue() => ContinueButtonTapEvent?.Invoke();
}
