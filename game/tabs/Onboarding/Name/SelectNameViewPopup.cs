/*
 * Builds the popup in which a name is typed, and turns the events of its controls into two of its
 * own. The text goes out through EndEditEvent and the confirmation through ConfirmButtonTapEvent.
 * The view does not close itself on Confirm; that is left to the subscriber. After opening, the
 * owner puts in a starting text with SetDefaultName and gives the field focus with Init.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks for the player's name. Only Confirm closes it.</summary>
public sealed class SelectNameViewPopup : AnimatedPopupView
{
    /// <summary>The most characters that fit on the player's card.</summary>
    public const int LongestName = 16;

    /// <summary>The paper begins where the person's shoulders do.</summary>
    private const float PersonHeight = 269;

    private readonly InputField _inputField;

    public event Action? ConfirmButtonTapEvent;

    /// <summary>The field's text, as typed.</summary>
    public event Action<string>? EndEditEvent;

    public SelectNameViewPopup()
    {
        // Part of the rule that only Confirm closes the popup: the default escape handling is
        // switched off.
        DefaultEscape = false;

        // The field and the button are kept in locals because the wiring below the tree needs them
        // again.
        var field = new TextField { Name = "Your name", Margin = new(0, 11, 0, 0) };
        var confirmButton = new RoseButton { Name = "Confirm", Text = Localization.Get("loc_name_confirm"), Width = Length.Fill, Margin = new(0, 16, 0, 0) };
        // The picture is 325 high and the paper starts at 269, so the two overlap by 56 units.
        Children =
        [
            new PopupVeil(),
            new Container
            {
                Anchor = Anchor.Center, Margin = new(0, 0, 0, 129),
                Children =
                [
                    new Picture { SpriteId = "welcome_person", Width = 300, Height = 325, Anchor = Anchor.Top },
                    new PopupPaper
                    {
                        Margin = new(0, PersonHeight, 0, 0),
                        Children =
                        [
                            new Column
                            {
                                Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin),
                                Children =
                                [
                                    new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center, Text = Localization.Get("loc_name_title") },
                                    new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Text = Localization.Get("loc_name_text") },
                                    field,
                                    confirmButton,
                                ],
                            },
                        ],
                    },
                ],
            },
        ];

        _inputField = field.Input;
        _inputField.MaxLength = LongestName;
        _inputField.Placeholder = Localization.Get("loc_name_placeholder");
        _inputField.EndEditEvent += OnEndEditEvent;
        // Submitting from the field clicks the button, so both ways of confirming end in
        // ConfirmButtonTapEvent.
        _inputField.SubmitEvent += confirmButton.Click;
        confirmButton.ClickEvent += OnConfirmButtonTapEvent;
    }

    /// <summary>Focuses the field.</summary>
    public void Init() => _inputField.Focus();

    /// <summary>
    /// The caller must hold the same text itself, since the popup's controller confirms its own
    /// copy and not what the field shows.
    /// </summary>
    public void SetDefaultName(string currentPlayerName) => _inputField.SetSilently(currentPlayerName);

    private void OnEndEditEvent(string text) => EndEditEvent?.Invoke(text);

    private void OnConfirmButtonTapEvent() => ConfirmButtonTapEvent?.Invoke();
}
