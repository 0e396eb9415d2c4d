/*
 * Shows one question with two buttons and reports each tap as an event of its own; storing the
 * answer and closing are left to the listener. The constructor builds the buttons, and
 * ShowAnimation then makes them pop in, which needs a view that is already on a stage.
 */
namespace Kestrune.Views.Popups;

/// <summary>The short question for the player's own gender.</summary>
public sealed class SelectGenderViewPopup : AnimatedPopupView
{
    private readonly WhiteButton _selectMaleButton;
    private readonly WhiteButton _selectFemaleButton;

    public event Action? SelectMaleTapEvent;

    public event Action? SelectFemaleTapEvent;

    public SelectGenderViewPopup()
    {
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
                        Width = Length.Fill, Align = Align.Center, Spacing = 16, Padding = new(Sizes.PopupMargin),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_select_my_gender_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                            _selectMaleButton = new WhiteButton { Text = Localization.Get("loc_gender_man"), Icon = Icons.Male, Width = Length.Fill },
                            _selectFemaleButton = new WhiteButton { Text = Localization.Get("loc_gender_woman"), Icon = Icons.Female, Width = Length.Fill },
                        ],
                    },
                ],
            },
        ];
        // Subscribed only here because both buttons are created inside the initializer of Children
        // above.
        _selectMaleButton.ClickEvent += OnSelectMaleTapEvent;
        _selectFemaleButton.ClickEvent += OnSelectFemaleTapEvent;
    }

    /// <summary>
    /// Kept out of the constructor, since StartScale needs the stage. The controller calls it at
    /// the end of Prepare.
    /// </summary>
    public void ShowAnimation()
    {
        StartScale(_selectMaleButton);
        StartScale(_selectFemaleButton);
    }

    /// <summary>
    /// The random source comes from the stage, and the exclamation mark checks nothing at run time:
    /// without a stage this call throws.
    /// </summary>
    private void StartScale(Node button) => button.PopIn(Stage!.Random);

    private void OnSelectMaleTapEvent() => SelectMaleTapEvent?.Invoke();

    private void OnSelectFemaleTapEvent() => SelectFemaleTapEvent?.Invoke();
}
