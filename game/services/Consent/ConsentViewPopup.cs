/*
 * Lets the player set three consent switches and hands the result to its subscriber as a
 * ConsentChoice. The owner subscribes to ChoiceEvent and calls SetChoice to show the stored
 * answer; one button then reports full consent, the other the current switches. Handlers between
 * the switches keep personalised advertising from staying on without advertising.
 */
namespace Kestrune.Views.Popups;

/// <summary>The consent form, with a switch for each purpose. Refusing takes no more taps than agreeing.</summary>
public sealed class ConsentViewPopup : AnimatedPopupView
{
    /// <summary>
    /// The switches are the form's only state: nothing is kept elsewhere until a button is tapped.
    /// </summary>
    private readonly Switch _reports = new();
    private readonly Switch _advertising = new();
    private readonly Switch _personalized = new();

    /// <summary>
    /// Only announces the answer. The subscriber has to store it and close the view.
    /// </summary>
    public event Action<ConsentChoice>? ChoiceEvent;

    public ConsentViewPopup()
    {
        // It can open over a reward popup, which must stay open.
        hidePreviosWindow = false;

        // The buttons are assigned inside the tree below and needed again afterwards to attach
        // their handlers.
        RoseButton agree;
        WhiteButton save;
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
                        Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(Sizes.PopupMargin, 28, Sizes.PopupMargin, Sizes.PopupMargin),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_sharing_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            new Label { Text = Localization.Get("loc_sharing_text"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                            new Column
                            {
                                Width = Length.Fill, Margin = new(0, 4),
                                Children =
                                [
                                    Line("loc_sharing_reports", _reports),
                                    Line("loc_sharing_advertising", _advertising),
                                    Line("loc_sharing_personalized", _personalized),
                                ],
                            },
                            agree = new RoseButton { Name = "Agree to all", Text = Localization.Get("loc_sharing_agree"), Width = Length.Fill },
                            save = new WhiteButton { Name = "Save choice", Text = Localization.Get("loc_sharing_save"), Width = Length.Fill },
                        ],
                    },
                ],
            },
        ];

        // Personalised adverts require adverts.
        _advertising.ChangeEvent += on => _personalized.On &= on;
        // The other direction of the same rule: turning personalised adverts on turns adverts on,
        // while turning them off leaves adverts as they were. The two handlers settle: if adverts
        // go off, personalised goes off, and false in this |= changes nothing more.
        _personalized.ChangeEvent += on => _advertising.On |= on;
        // Ignores the switches and reports consent to all three purposes, whatever they show.
        agree.ClickEvent += () => ChoiceEvent?.Invoke(ConsentChoice.All);
        // Reads the switches at the moment of the tap. With all three off, the record equals
        // ConsentChoice.None, so this button is also the way to refuse.
        save.ClickEvent += () => ChoiceEvent?.Invoke(new(_reports.On, _advertising.On, _personalized.On));
    }

    /// <summary>
    /// The values are assigned from left to right, advertising before personalised advertising. A
    /// choice of (true, true, false) shows the first two switches on and the last off.
    /// </summary>
    public void SetChoice(ConsentChoice choice) =>
        (_reports.On, _advertising.On, _personalized.On) = (choice.Reports, choice.Advertising, choice.PersonalizedAdvertising);

    /// <summary>Tapping the label toggles the switch too.</summary>
    private static Button Line(string key, Switch toggle)
    {
        // The whole row is the button, with the label filling the width beside the switch.
        var line = new Button
        {
            Width = Length.Fill, PressedScale = 1,
            Children =
            [
                new Row
                {
                    Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(0, 6),
                    Children = [new Label { Text = Localization.Get(key), Style = TextStyle.Strong, Width = Length.Fill }, toggle],
                },
            ],
        };
        // Goes through the same On property as the rest of the form, so a tap on the label can set
        // off the rule between the advertising switches as well.
        line.ClickEvent += () => toggle.On = !toggle.On;
        return line;
    }
}
