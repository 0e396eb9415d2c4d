using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose a face. It stays open: one may like to see it before leaving.</summary>
public sealed class SelectAvatarPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowSelectAvatarPopupSignal, SelectAvatarViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(SelectAvatarViewPopup view, ShowSelectAvatarPopupSignal signal)
    {
        var (selectedId, selectedSprite) = ("", (Sprite?)null);
        view.CloseButtonTapEvent += view.Close;
        view.AvatarChangeEvent += (avatarId, sprite) =>
        {
            (selectedId, selectedSprite) = (avatarId, sprite);
            view.SetAvatar(avatarId, sprite);

            // Only another face than the player's can be applied.
            view.SetConfirmButtonState(avatarId != (progressManager.PlayerAvatarId ?? ""));
        };
        view.ApplyButtonTapEvent += () =>
        {
            progressManager.SetAvatar(selectedId, selectedSprite!);
            view.SetConfirmButtonState(false);
        };

        view.InitPlayer(progressManager.PlayerName, progressManager.PlayerAvatarId, progressManager.PlayerAvatarSprite);
        view.SetConfirmButtonState(false);
    }
}
