/*
 * Builds the form, wires the keyboard path through it and exposes what was typed. Clicks leave as
 * events, and the subscriber drives the form back through Busy, ShowProblem and the two focus
 * methods. Nothing here checks the input or closes the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>The name and password form, for signing in or registering.</summary>
public sealed class AccountViewPopup : AnimatedPopupView
{
    private readonly TextField _nameField;
    private readonly TextField _passwordField;
    private readonly Label _problem;
    private readonly RoseButton _loginButton;
    private readonly WhiteButton _registerButton;

    public event Action? LoginTapEvent;

    public event Action? RegisterTapEvent;

    public event Action? CloseTapEvent;

    public AccountViewPopup()
    {
        // Kept in a local because it is needed twice: as a child of the paper, and below for its
        // click event.
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            new PopupPaper
            {
                Anchor = Anchor.Center, Margin = new(0, 0, 0, 60),
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, 32, Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            new Icon(Icons.Saved) { Color = Colors.Rose, Width = 48, Height = 48 },
                            new Label { Style = TextStyle.Title, TextAlign = TextAlign.Center, Text = Localization.Get("loc_account_title") },
                            new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Text = Localization.Get("loc_account_text") },
                            _nameField = new TextField { Name = "Name", Margin = new(0, 8, 0, 0) },
                            _passwordField = new TextField { Name = "Password" },
                            _problem = new Label { Style = TextStyle.Small.In(Colors.Red), TextAlign = TextAlign.Center, Active = false },
                            _loginButton = new RoseButton { Text = Localization.Get("loc_account_login"), Width = Length.Fill, Margin = new(0, 8, 0, 0) },
                            _registerButton = new WhiteButton { Text = Localization.Get("loc_account_register"), Width = Length.Fill },
                        ],
                    },
                    closeButton,
                ],
            },
        ];

        // The fields were assigned while Children was built, so their inputs can only be set up
        // from here on.
        _nameField.Input.Placeholder = Localization.Get("loc_account_name");
        _passwordField.Input.Placeholder = Localization.Get("loc_account_password");
        _passwordField.Input.Secret = true;
        // Each input names the other as its next one, so the order runs in a circle between the
        // two and leaves out the buttons.
        _nameField.Input.Next = _passwordField.Input;
        _passwordField.Input.Next = _nameField.Input;
        // Submitting the name only moves on to the password; submitting the password clicks the
        // login button, so it takes the same path as a tap. Registering needs its own button.
        _nameField.Input.SubmitEvent += FocusPassword;
        _passwordField.Input.SubmitEvent += _loginButton.Click;

        // The name gets the focus only when the popup's start has finished.
        PopupStartFinishedEvent += FocusName;
        _loginButton.ClickEvent += () => LoginTapEvent?.Invoke();
        _registerButton.ClickEvent += () => RegisterTapEvent?.Invoke();
        closeButton.ClickEvent += () => CloseTapEvent?.Invoke();
    }

    /// <summary>
    /// Read from the input at each call and passed on as typed, without trimming, so an empty field
    /// gives an empty name.
    /// </summary>
    public string AccountName => _nameField.Input.Text;

    public string Password => _passwordField.Input.Text;

    /// <summary>A sign-in request is running.</summary>
    public bool Busy
    {
        // Blocks both buttons together, so that login and registration cannot be tapped while a
        // request runs. The fields and the close button stay usable.
        set => _loginButton.Enabled = _registerButton.Enabled = !value;
    }

    public void FocusName() => _nameField.Input.Focus();

    public void FocusPassword() => _passwordField.Input.Focus();

    /// <summary>An empty text clears the error.</summary>
    public void ShowProblem(string text)
    {
        _problem.Text = text;
        // The label is active only while it has text, so an empty string hides it as well as
        // clearing it.
        _problem.Active = text.Length > 0;
    }
}
