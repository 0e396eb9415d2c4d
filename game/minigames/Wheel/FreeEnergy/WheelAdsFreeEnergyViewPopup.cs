/*
 * Draws three numbered steps, a button for the next video and, once the offer is used up, a
 * countdown. The popup keeps no progress of its own: SetButton redraws the steps, text and button
 * from the index it is given, and InitTimer only feeds the timer in the row that SetButton shows
 * or hides. Taps on the video button go out through AdsButtonTapEvent, while the close button
 * closes the popup directly.
 */
namespace Kestrune.Views.Popups;

/// <summary>The three steps of free energy and the button that plays the next video.</summary>
public sealed class WheelAdsFreeEnergyViewPopup : AnimatedPopupView
{
    /// <summary>
    /// SetButton compares these numbers with the index and takes the array's length as the last
    /// step, so they have to run from 1 without gaps.
    /// </summary>
    private readonly WheelAdsFreeEnergyButton[] _energyButtons = [new(1), new(2), new(3)];
    private readonly HeroPaper _paper;
    private readonly RoseButton _adsButton;
    private readonly Row _timerRow;
    private readonly TimerView _adsButtonTimer;

    public event Action? AdsButtonTapEvent;

    public WheelAdsFreeEnergyViewPopup()
    {
        hidePreviosWindow = false;
        EscapeOnBackPressed = true;
        Children =
        [
            new PopupVeil(),
            _paper = new HeroPaper("EnergyReward", HeroPaper.VioletDisc)
            {
                Actions =
                [
                    new Container
                    {
                        Width = Length.Fill, Margin = new(0, 6),
                        Children = [Link(-47), Link(47), new Row { Width = Length.Fill, Children = _energyButtons }],
                    },
                    _adsButton = new RoseButton { Width = Length.Fill, Text = Localization.Get("loc_wheel_watch_video"), Price = RichText.Sprite("Ads") },
                    _timerRow = new Row
                    {
                        Align = Align.Center, Spacing = 6, Margin = new(0, 8, 0, 0),
                        Children =
                        [
                            new Icon(Icons.Clock) { Color = Colors.Rose, Width = 20, Height = 20 },
                            new Label { Text = Localization.Get("loc_wheel_more_in"), Style = TextStyle.Body.In(Colors.InkSoft) },
                            _adsButtonTimer = new TimerView { Separator = " ", Style = TextStyle.Number },
                        ],
                    },
                ],
            },
        ];
        _paper.Title.Text = Localization.Get("loc_wheel_free_energy");
        _paper.CloseButton.ClickEvent += Close;
        _adsButton.ClickEvent += () => AdsButtonTapEvent?.Invoke();
    }

    /// <param name="index">The step that the next video pays, from 1. Beyond the last step the day's offer is used up.</param>
    public void SetButton(int index)
    {
        // Index 2 makes step 1 ready, step 2 next and step 3 normal; index 4 makes all three ready
        // and none next.
        foreach (var step in _energyButtons)
        {
            if (step.Count == index)
                step.SetNext();
            else if (step.Count < index)
                step.SetReady();
            else
                step.SetNormal();
        }

        // With three steps, 4 is the first index that disables and dims the button and shows the
        // countdown. A later call with index 1 undoes this, because both states are set here.
        var isUsedUp = index > _energyButtons.Length;
        _paper.Text.Text = Localization.Get(isUsedUp ? "loc_wheel_free_energy_used" : "loc_wheel_free_energy_text");
        _adsButton.Interactable = !isUsedUp;
        _adsButton.Alpha = isUsedUp ? 0.5f : 1;
        _timerRow.Active = isUsedUp;
    }

    public void InitTimer(TimeSpan duration) => _adsButtonTimer.InitTimer(duration, DateFormatView.DayLetter);

    private static Box Link(float x) => new() { Width = 24, Height = 6, Color = Colors.Line, Corners = Corners.Round, Anchor = Anchor.Top, Position = new(x, 40) };
}
