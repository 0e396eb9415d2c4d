/*
 * Builds a notice with one button and a cross, and passes their taps on as events.
 * UserOfflinePopupController sets the name and subscribes while it prepares the view, and its
 * handlers do the closing.
 */
namespace Kestrune.Views.Popups;

/// <summary>Says that the character is offline, and offers to go to the Match tab or to wait.</summary>
public sealed class UserOfflineViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;

    public UserOfflineViewPopup()
    {
        var showMatchScreenButton = new RoseButton { Name = "Meet others", Text = Localization.Get("loc_user_offline_cards"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var closeButton = RoundButton.Cross();
        // The paper is kept in a field because SetName fills the title only after construction.
        Children = [new PopupVeil(), _paper = new FacePaper { Mood = "shy", Sign = Icons.Clock, Actions = [showMatchScreenButton] }];
        _paper.Add(closeButton);

        showMatchScreenButton.ClickEvent += OnMatchesButtonTapEvent;
        closeButton.ClickEvent += OnCloseButtonTapEvent;
    }

    public event Action? CloseButtonTapEvent;

    public event Action? MatchesButtonTapEvent;

    public void SetName(string name) => _paper.Title = Localization.Get("loc_user_offline_title", name);

    /// <summary>
    /// Without a subscriber the tap does nothing.
    /// </summary>
    private void OnMatchesButtonTapEvent() => MatchesButtonTapEvent?.Invoke();

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
