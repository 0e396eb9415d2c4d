using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows the game's short notices and asks before everything is deleted.</summary>
public sealed class MessageInfoPopupController(SignalBus signalBus, PopupManager popupManager) : BasePopupController(signalBus, popupManager)
{
    private InfoMessageViewPopup? _viewPopup;
    private ShowMessagePopupSignal _signal = new();
    private ShowMessagePopupSignal? _next;

    public override void Initialize() => SignalBus.Subscribe<ShowMessagePopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        SetText(_signal.InfoMessageType);
        _viewPopup!.ShowPopup(false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ButtonTapEvent += ViewPopupOnButtonTapEvent;
        _viewPopup.ButtonTapCloseEvent += ViewPopupOnButtonTapCloseEvent;
        _viewPopup.ButtonTapCancelEvent += ViewPopupOnButtonTapCloseEvent;
        _viewPopup.CloseEvent += ViewPopupOnCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ButtonTapEvent -= ViewPopupOnButtonTapEvent;
        _viewPopup.ButtonTapCloseEvent -= ViewPopupOnButtonTapCloseEvent;
        _viewPopup.ButtonTapCancelEvent -= ViewPopupOnButtonTapCloseEvent;
        _viewPopup.CloseEvent -= ViewPopupOnCloseEvent;
    }

    private async void GetPopup(ShowMessagePopupSignal signal)
    {
        if (_viewPopup is { Closing: true })
        {
            // As when a download that was just tried again fails at once: the player must see it.
            _next = signal;
            return;
        }

        if (_viewPopup is not null)
        {
            // The open message answers to the latest sender. An answer about deleting is never given to another question.
            if (signal.InfoMessageType != InfoMessageType.DeleteUserData && _signal.InfoMessageType != InfoMessageType.DeleteUserData)
                _signal = signal;
            return;
        }

        _signal = signal;
        if (await GetView<InfoMessageViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void SetText(InfoMessageType type)
    {
        var view = _viewPopup!;
        view.SetButton(Localization.Get("loc_button_ok"));
        view.Mood = "sad";

        switch (type)
        {
            case InfoMessageType.ArCoreNotAvailable:
                view.SetText(Localization.Get("loc_ar_not_supported_android"));
                break;
            case InfoMessageType.NoInternet:
                view.ShowImage();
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
            case InfoMessageType.DeleteUserData:
                // Without the cross: it would answer "delete".
                view.ShowCloseButton(false);
                view.SetText(Localization.Get("loc_remove_data_text"));
                view.SetTitle(Localization.Get("loc_remove_data_header"));
                view.SetButton(Localization.Get("loc_exit_window_button_cancel"));
                view.ShowCancelButton(true);
                break;
        }
    }

    /// <summary>The main button goes on, except that it keeps the player's data when they are asked to delete it.</summary>
    private void ViewPopupOnButtonTapEvent() => Answer(_signal.InfoMessageType != InfoMessageType.DeleteUserData);

    private void ViewPopupOnButtonTapCloseEvent() => Answer(true);

    private void Answer(bool answer)
    {
        // Closing first: the callback may have something new to say.
        var callback = _signal.Callback;
        _viewPopup!.Close();
        callback?.Invoke(answer);
    }

    private void ViewPopupOnCloseEvent()
    {
        Unsubscribe();
        _viewPopup = null;
        if (_next is not { } next)
            return;

        _next = null;
        GetPopup(next);
    }
}
