/*
 * Builds a notice with two buttons and a cross, and turns their taps into two events. The view
 * neither pauses the chat nor closes itself: ShowPauseChatPopupController subscribes, answers the
 * signal and then closes it.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks whether a chat shall rest for a while.</summary>
public sealed class ShowPauseChatViewPopup : AnimatedPopupView
{
    public ShowPauseChatViewPopup()
    {
        var refuseButton = new RoseButton { Name = "Go on", Text = Localization.Get("loc_remove_chat_refuse"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var confirmButton = new WhiteButton { Name = "Pause", Text = Localization.Get("loc_pause_chat_confirm"), Width = Length.Fill };
        var closeButton = RoundButton.Cross();
        var paper = new FacePaper
        {
            Title = Localization.Get("loc_pause_chat_title"),
            Text = Localization.Get("loc_pause_chat_text"),
            Mood = "shy",
            Sign = Icons.Pause,
            Actions = [refuseButton, confirmButton],
        };
        paper.Add(closeButton);
        Children = [new PopupVeil(), paper];

        // The lambda reads the event at the tap, so handlers can subscribe after construction.
        confirmButton.ClickEvent += () => ConfirmTapEvent?.Invoke();
        refuseButton.ClickEvent += () => RefuseTapEvent?.Invoke();
        // The cross counts as a refusal, so the caller still gets its answer, false.
        closeButton.ClickEvent += () => RefuseTapEvent?.Invoke();
    }

    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;
}
