/*
 * Shows one message at a time and reports the player's tap to whoever asked for it. A fired signal
 * reaches OnSignal; the inherited Show obtains a view and calls Prepare, which remembers the
 * signal, attaches the button handlers and fills in the texts. Each button ends in Answer, which
 * closes the view and passes true or false to the remembered callback. A message that could not be
 * shown waits in _next until the closing view raises DismissedEvent.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows the game's short notices and the confirmation before user data is deleted.</summary>
public sealed class MessageInfoPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowMessagePopupSignal, InfoMessageViewPopup>(signalBus, popupManager)
{
    /// <summary>
    /// Each message type needs an entry: SetText uses the indexer, so a missing one throws and Show
    /// closes the unshown view. Entries hold localization keys; what they leave out falls back to
    /// no title, the "sad" mood and the OK button.
    /// </summary>
    private static readonly Dictionary<InfoMessageType, Message> Messages = new()
    {
        [InfoMessageType.ArCoreNotAvailable] = new("loc_ar_not_supported_android"),
        [InfoMessageType.ArBeAware] = new("loc_ar_be_aware", Mood: "smile"),
        [InfoMessageType.NoInternet] = new("loc_no_internet_text", "loc_no_internet_title"),
        [InfoMessageType.NoAds] = new("loc_no_ads_text2"),
        [InfoMessageType.NotificationPermissionInfo] = new("loc_cards_remind_notification", Mood: "smile"),
        [InfoMessageType.BadConnection] = new("loc_no_internet_text2", "loc_no_internet_title2"),
        [InfoMessageType.WaitUpdate] = new("loc_wait_update_text", "loc_wait_update_title", "shy"),
        [InfoMessageType.NoEnoughtPhotoGifts] =
            new("loc_not_enough_gifts_shop_message", "loc_not_enough_gifts_shop_title", "surprised", "loc_not_enough_gifts_shop_button"),
        [InfoMessageType.DiskFull] = new("loc_disk_full_text", "loc_disk_full_title", "surprised"),
        [InfoMessageType.ReadOnly] = new("loc_read_only_text", "loc_cannot_save_title", "surprised"),
        [InfoMessageType.CannotSave] = new("loc_cannot_save_text", "loc_cannot_save_title", "surprised"),
        [InfoMessageType.SaveRestored] = new("loc_save_restored_text", "loc_save_restored_title", "smile"),
        [InfoMessageType.SaveLost] = new("loc_save_lost_text", "loc_save_lost_title"),
        [InfoMessageType.DeleteUserData] = new("loc_remove_data_text", "loc_remove_data_header", Button: "loc_exit_window_button_cancel"),
        [InfoMessageType.NoCloudCopy] = new("loc_no_cloud_copy_text", "loc_no_cloud_copy_title"),
    };

    /// <summary>
    /// The signal whose callback gets the answer. It can be newer than the one whose text is on
    /// screen.
    /// </summary>
    private ShowMessagePopupSignal _signal = new();
    /// <summary>
    /// Holds a single message, so a later one replaces an earlier one still waiting.
    /// </summary>
    private ShowMessagePopupSignal? _next;

    /// <summary>
    /// Matches the text on screen, because OnSignal never swaps _signal to or from a delete
    /// question.
    /// </summary>
    private bool IsDeleteQuestion => _signal.InfoMessageType == InfoMessageType.DeleteUserData;

    /// <summary>
    /// With NoInternet open, a NoAds signal leaves the text as it is, but the tap then answers only
    /// the NoAds callback. A DeleteUserData signal is dropped while another message is open.
    /// </summary>
    protected override async void OnSignal(ShowMessagePopupSignal signal)
    {
        if (OpenView is null)
        {
            // Queue a message that arrives during the closing animation, such as a retry that fails at once.
            if (!await Show(signal))
                _next = signal;
            return;
        }

        // The latest sender gets the open message's answer, except that a delete confirmation never swaps callbacks.
        if (signal.InfoMessageType != InfoMessageType.DeleteUserData && !IsDeleteQuestion)
            _signal = signal;
    }

    protected override void Prepare(InfoMessageViewPopup view, ShowMessagePopupSignal signal)
    {
        _signal = signal;
        view.ButtonTapEvent += ViewPopupOnButtonTapEvent;
        view.ButtonTapCloseEvent += ViewPopupOnButtonTapCloseEvent;
        view.ButtonTapCancelEvent += ViewPopupOnButtonTapCancelEvent;
        view.DismissedEvent += ShowNext;
        SetText(view, signal);
    }

    private static void SetText(InfoMessageViewPopup view, ShowMessagePopupSignal signal)
    {
        var type = signal.InfoMessageType;
        var message = Messages[type];
        view.Mood = message.Mood;
        view.SetText(Localization.Get(message.Text, signal.Detail));
        if (message.Title is not null)
            view.SetTitle(Localization.Get(message.Title));
        view.SetButton(Localization.Get(message.Button));
        if (type == InfoMessageType.BadConnection)
            view.ShowImage();
        // The main button cancels here, so this extra button is the one that confirms.
        if (type == InfoMessageType.DeleteUserData)
            view.ShowCancelButton(true);
    }

    /// <summary>The main button of the delete question is "Cancel".</summary>
    private void ViewPopupOnButtonTapEvent() => Answer(!IsDeleteQuestion);

    /// <summary>The cross must never confirm a deletion.</summary>
    private void ViewPopupOnButtonTapCloseEvent() => Answer(!IsDeleteQuestion);

    private void ViewPopupOnButtonTapCancelEvent() => Answer(true);

    /// <summary>
    /// The main button gives true for NoInternet but false for DeleteUserData. The callback is read
    /// before closing, since a queued message replaces _signal in Prepare.
    /// </summary>
    private void Answer(bool answer)
    {
        // Close first, because the callback may show another message.
        var callback = _signal.Callback;
        View.Close();
        callback?.Invoke(answer);
    }

    private void ShowNext()
    {
        if (_next is not { } next)
            return;

        // Cleared before OnSignal, which may queue the message again; clearing afterwards would
        // lose it.
        _next = null;
        OnSignal(next);
    }

    /// <summary>The keys of a message's texts, and the mood of the face beside them.</summary>
    private sealed record Message(string Text, string? Title = null, string Mood = "sad", string Button = "loc_button_ok");
}
