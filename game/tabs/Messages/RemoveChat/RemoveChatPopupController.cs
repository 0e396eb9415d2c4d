using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Makes sure before a chat leaves the list. The story is kept: whoever is matched again goes on with it.</summary>
public sealed class RemoveChatPopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, AnalyticsManager analyticsManager)
    : BasePopupController(signalBus, popupManager)
{
    private RemoveChatViewPopup? _viewPopup;
    private ShowRemoveChatPopupSignal _signal = new();

    public override void Initialize() => SignalBus.Subscribe<ShowRemoveChatPopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        var profile = _signal.ProfileData!;
        _viewPopup!.InitializeView(profile.ChatPic, Localization.Get(profile.ProfileName));
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ConfirmTapEvent += ViewPopupOnConfirmTapEvent;
        _viewPopup.RefuseTapEvent += ViewPopupOnRefuseTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ConfirmTapEvent -= ViewPopupOnConfirmTapEvent;
        _viewPopup.RefuseTapEvent -= ViewPopupOnRefuseTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void GetPopup(ShowRemoveChatPopupSignal signal)
    {
        if (await GetView<RemoveChatViewPopup>() is null)
            return;

        // Only now: a second tap must not change whose chat the open question is about.
        _signal = signal;
        ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnConfirmTapEvent()
    {
        var profile = _signal.ProfileData!;
        analyticsManager.DeleteChatFb(profile, progressManager.LoadOrCreateBookProgress(profile).CurrentChapterIndex);
        progressManager.RemoveChat(profile);
        _viewPopup!.Close();
        _signal.Callback?.Invoke(true);
    }

    private void ViewPopupOnRefuseTapEvent() => _viewPopup!.Close();

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
