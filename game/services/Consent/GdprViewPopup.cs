/*
 * Shows a full-screen popup with a title, a text, two links and a continue button, and turns the
 * buttons' taps into three events for its owner. It is built inactive: Show activates it and fades
 * it in, and Close fades it out and then deactivates it. A tap only raises an event, so opening a
 * document, storing the answer and closing the popup are up to the subscribers.
 */
namespace Kestrune.Views.Popups;

/// <summary>The privacy popup of the first start, with links to the privacy policy and the terms.</summary>
public sealed class GdprViewPopup : Container
{
    private readonly RoseButton _continueButton;

    public event Action? ContinueButtonTapEvent;

    public event Action? PrivacyButtonTapEvent;

    public event Action? TermsButtonTapEvent;

    public GdprViewPopup()
    {
        // Both links are assigned inside the child list below, so that their click handlers can be
        // attached once the tree is built.
        Button privacy, terms;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
        Children =
        [
            new PopupVeil(),
            new GameTitle { Anchor = Anchor.Top, ByAspect = [GameTitle.NewPlace()] },
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 58, 0, 0),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(24, 56, 24, 24),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_consent_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_consent_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Row
                            {
                                Spacing = 24, Margin = new(0, 8),
                                Children = [privacy = Link("Privacy", "loc_consent_privacy"), terms = Link("Terms", "loc_consent_terms")],
                            },
                            _continueButton = new RoseButton { Name = "Continue", Text = Localization.Get("loc_consent_continue"), Width = Length.Fill },
                        ],
                    },
                    new Box
                    {
                        Width = 72, Height = 72, Anchor = Anchor.Top, Margin = new(0, -36, 0, 0),
                        Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
                        Children = [new Picture { SpriteId = "letter", Width = 40, Height = 40, Anchor = Anchor.Center }],
                    },
                ],
            },
        ];

        _continueButton.ClickEvent += OnContinueButtonTapEvent;
        privacy.ClickEvent += OnPrivacyButtonTapEvent;
        terms.ClickEvent += OnTermsButtonTapEvent;
    }

    public void Show()
    {
        // The popup becomes active before the fade and starts at zero alpha, so it does not flash
        // at full strength first.
        Active = true;
        Alpha = 0;
        this.FadeTo(1, Motion.Popup);
    }

    public void Close()
    {
        // Taps are cut off at once, because the popup stays active until the fade ends and a
        // second tap would otherwise raise its event again.
        TakesTaps = false;
        this.FadeTo(0, Motion.Popup).Then(() => Active = false);
    }

    /// <summary>
    /// The key is looked up in the localization and underlined with markup, while the name only
    /// labels the node.
    /// </summary>
    private static Button Link(string name, string key) => new()
    {
        Name = name,
        Children = [new Label { Text = $"<u>{Localization.Get(key)}</u>", Style = TextStyle.Small.In(Colors.Rose) }],
    };

    private void OnTermsButtonTapEvent() => TermsButtonTapEvent?.Invoke();

    private void OnPrivacyButtonTapEvent() => PrivacyButtonTapEvent?.Invoke();

    private void OnContinueButtonTapEvent() => ContinueButtonTapEvent?.Invoke();
}
