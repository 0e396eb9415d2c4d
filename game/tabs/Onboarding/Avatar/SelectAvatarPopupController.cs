using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose a face. It stays open: one may like to see it before leaving.</summary>
public sealed class SelectAvatarPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : BasePopupController(signalBus, popupManager)
{
    private SelectAvatarViewPopup? _viewPopup;
    private Sprite? _avatarSprite;
    private string _selectedAvatarId = "";

    /// <summary>Only another face than the player's can be applied.</summary>
    private string SelectedAvatarId
    {
        set
        {
            _selectedAvatarId = value;
            _viewPopup!.SetConfirmButtonState(value != (progressManager.PlayerAvatarId ?? ""));
        }
    }

    public override void Initialize() => SignalBus.Subscribe<ShowSelectAvatarPopupSignal>(GetPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.InitPlayer(progressManager.PlayerName, progressManager.PlayerAvatarId, progressManager.PlayerAvatarSprite);
        SelectedAvatarId = progressManager.PlayerAvatarId ?? "";
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.CloseButtonTapEvent += ViewPopupOnCloseButtonTapEvent;
        _viewPopup.ApplyButtonTapEvent += ViewPopupOnApplyButtonTapEvent;
        _viewPopup.AvatarChangeEvent += ViewPopupOnAvatarChangeEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.CloseButtonTapEvent -= ViewPopupOnCloseButtonTapEvent;
        _viewPopup.ApplyButtonTapEvent -= ViewPopupOnApplyButtonTapEvent;
        _viewPopup.AvatarChangeEvent -= ViewPopupOnAvatarChangeEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void GetPopup(ShowSelectAvatarPopupSignal signal)
    {
        if (await GetView<SelectAvatarViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnAvatarChangeEvent(string avatarId, Sprite sprite)
    {
        _avatarSprite = sprite;
        _viewPopup!.SetAvatar(avatarId, sprite);
        SelectedAvatarId = avatarId;
    }

    private void ViewPopupOnApplyButtonTapEvent()
    {
        progressManager.SetAvatar(_selectedAvatarId, _avatarSprite!);
        _viewPopup!.SetConfirmButtonState(false);
    }

    private void ViewPopupOnCloseButtonTapEvent() => _viewPopup!.Close();

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
