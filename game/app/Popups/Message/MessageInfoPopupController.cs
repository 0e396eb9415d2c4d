using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows the game's short notices and the confirmation before user data is deleted.</summary>
public sealed class MessageInfoPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowMessagePopupSignal, InfoMessageViewPopup>(signalBus, popupManager)
{
    private InfoMessageViewPopup? _viewPopup;
    private ShowMessagePopupSignal _signal = new();
    private ShowMessagePopupSignal? _next;

    private bool IsDeleteQuestion => _signal.InfoMessageType == InfoMessageType.DeleteUserData;

    public override void Initialize() => SignalBus.Subscribe<ShowMessagePopupSignal>(GetPopup);

    private void GetPopup(ShowMessagePopupSignal signal)
    {
        if (_viewPopup is { Closing: true })
        {
            // Queue a message that arrives during the closing animation, such as a retry that fails at once.
            _next = signal;
            return;
        }

        if (_viewPopup is null)
        {
            OnSignal(signal);
            return;
        }

        // The latest sender gets the open message's answer, except that a delete confirmation never swaps callbacks.
        if (signal.InfoMessageType != InfoMessageType.DeleteUserData && !IsDeleteQuestion)
            _signal = signal;
    }

    protected override void Prepare(InfoMessageViewPopup view, ShowMessagePopupSignal signal)
    {
        (_viewPopup, _signal) = (view, signal);

        view.ButtonTapEvent += ViewPopupOnButtonTapEvent;
        view.ButtonTapCloseEvent += ViewPopupOnButtonTapCloseEvent;
        view.ButtonTapCancelEvent += ViewPopupOnButtonTapCancelEvent;
        view.CloseEvent += ViewPopupOnCloseEvent;
        SetText(view, signal.InfoMessageType);
    }

    private static void SetText(InfoMessageViewPopup view, InfoMessageType type)
    {
        view.SetButton(Localization.Get("loc_button_ok"));
        view.Mood = "sad";

        switch (type)
        {
            case InfoMessageType.ArCoreNotAvailable:
                view.SetText(Localization.Get("loc_ar_not_supported_android"));
                break;
            case InfoMessageType.ArBeAware:
                view.Mood = "smile";
                view.SetText(Localization.Get("loc_ar_be_aware"));
                break;
            case InfoMessageType.NoInternet:
                view.SetText(Localization.Get("loc_no_internet_text"));
                view.SetTitle(Localization.Get("loc_no_internet_title"));
                break;
            case InfoMessageType.NoAds:
                view.SetText(Localization.Get("loc_no_ads_text2"));
                break;
            case InfoMessageType.NotificationPermissionInfo:
                view.Mood = "smile";
                view.SetText(Localization.Get("loc_cards_remind_notification"));
                break;
            case InfoMessageType.BadConnection:
                view.ShowImage();
                view.SetText(Localization.Get("loc_no_internet_text2"));
                view.SetTitle(Localization.Get("loc_no_internet_title2"));
                break;
            case InfoMessageType.WaitUpdate:
                view.Mood = "shy";
                view.SetText(Localization.Get("loc_wait_update_text"));
                view.SetTitle(Localization.Get("loc_wait_update_title"));
                break;
            case InfoMessageType.NoEnoughtPhotoGifts:
                view.Mood = "surprised";
                view.SetText(Localization.Get("loc_not_enough_gifts_shop_message"));
                view.SetTitle(Localization.Get("loc_not_enough_gifts_shop_title"));
                view.SetButton(Localization.Get("loc_not_enough_gifts_shop_button"));
                break;
            case InfoMessageType.CannotSave:
                view.Mood = "surprised";
                view.SetText(Localization.Get("loc_cannot_save_text"));
                view.SetTitle(Localization.Get("loc_cannot_save_title"));
                break;
            case InfoMessageType.SaveRestored:
                view.Mood = "smile";
                view.SetText(Localization.Get("loc_save_restored_text"));
                view.SetTitle(Localization.Get("loc_save_restored_title"));
                break;
            case InfoMessageType.SaveLost:
                view.SetText(Localization.Get("loc_save_lost_text"));
                view.SetTitle(Localization.Get("loc_save_lost_title"));
                break;
            case InfoMessageType.DeleteUserData:
                view.SetText(Localization.Get("loc_remove_data_text"));
                view.SetTitle(Localization.Get("loc_remove_data_header"));
                view.SetButton(Localization.Get("loc_exit_window_button_cancel"));
                view.ShowCancelButton(true);
                break;
            case InfoMessageType.NoCloudCopy:
                view.SetText(Localization.Get("loc_no_cloud_copy_text"));
                view.SetTitle(Localization.Get("loc_no_cloud_copy_title"));
                break;
        }
    }

    /// <summary>The main button of the delete question is "Cancel".</summary>
    private void ViewPopupOnButtonTapEvent() => Answer(!IsDeleteQuestion);

    /// <summary>The cross must never confirm a deletion.</summary>
    private void ViewPopupOnButtonTapCloseEvent() => Answer(!IsDeleteQuestion);

    private void ViewPopupOnButtonTapCancelEvent() => Answer(true);

    private void Answer(bool answer)
    {
        // Close first, because the callback may show another message.
        var callback = _signal.Callback;
        _viewPopup!.Close();
        callback?.Invoke(answer);
    }

    private void ViewPopupOnCloseEvent()
    {
        _viewPopup = null;
        if (_next is not { } next)
            return;

        _next = null;
        GetPopup(next);
    }
}
