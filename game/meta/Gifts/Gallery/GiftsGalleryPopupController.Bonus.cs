namespace Kestrune.Controllers.Popups;

/// <summary>The bonus button: the room date, or (in some galleries and every event gallery) a totem upgrade.</summary>
public sealed partial class GiftsGalleryPopupController
{
    private const int StepsForBonus = 4;

    /// <summary>Once the totem has grown, the button of a character who can be invited leads to the room date.</summary>
    private bool IsTotem => IsEvent || (_profileData.IsTotemGallery && !(BookProgress.IsGetUpdateTotem && progressManager.CanInvite(_profileData)));

    private int CountCompletedPhoto =>
        IsEvent ? progressManager.CountCompletedGiftsEventPhoto(_profileData) : progressManager.CountCompletedGiftsPhoto(_profileData);

    private bool IsBonusReached => CountCompletedPhoto >= StepsForBonus;

    /// <summary>A room date counts as one step, so that one photo less is needed.</summary>
    private int PhotosForBonus => StepsForBonus - CountCompletedPhoto + _photos.Count(static photo => photo.IsPurchased);

    private bool IsGetUpdateTotem
    {
        get => IsEvent ? BookProgress.IsGetUpdateTotemEvent : BookProgress.IsGetUpdateTotem;
        set => (IsEvent ? ref BookProgress.IsGetUpdateTotemEvent : ref BookProgress.IsGetUpdateTotem) = value;
    }

    private void ShowBonus()
    {
        var isTaken = IsTotem ? IsGetUpdateTotem : BookProgress.CountArDateCompleted > 0;
        GalleryView.SetButton(IsTotem);
        if (IsBonusReached && IsTotem)
        {
            GalleryView.UnlockTotemButton();
            if (isTaken)
                GalleryView.DisableButtonTotem();
        }
        else if (IsBonusReached)
        {
            GalleryView.UnlockVipButton();
            GalleryView.SetHighlightVipButtonState(!isTaken);
        }

        GalleryView.SetBonusText(Localization.Get((IsTotem, IsBonusReached) switch
        {
            (true, false) => "loc_gift_gallery_totem_locked",
            (true, true) => isTaken ? "loc_totem_info_str2" : "loc_tap_to_collect",
            (false, false) => "loc_gift_gallery_date_locked",
            (false, true) => "loc_gift_gallery_date_open",
        }, PhotosForBonus));
    }

    private async Task VipButtonTapEvent()
    {
        var view = View;
        GalleryView.TotemInfoHide();
        if (!IsTotem)
        {
            if (IsBonusReached)
                SignalBus.Fire(new ShowPurchaseArDatePopupSignal { ProfileData = _profileData, PurchaseCallback = () => PopupManager.Close(view) });
            else
                SignalBus.Fire(new ShowDateUnLockPopupSignal { IsGiftsAr = true });
            return;
        }

        if (!IsBonusReached || IsGetUpdateTotem)
            return;

        if (progressManager.IsShowTotemTutorial)
        {
            IsGetUpdateTotem = true;
            ShowBonus();
            SignalBus.Fire<ShowTotemPopupSignal>();
            return;
        }

        // The totem cannot grow before its first prize was collected on the profile page. The bonus stays for later.
        view.Interactable = false;
        if (gameSceneManager.GetCurrentScene() == GameScenes.Chat)
            await gameSceneManager.UnloadScene(GameScenes.Chat);
        view.Close();
        SignalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Profile });
    }

    private void GalleryViewOnTotemInfoTapEvent()
    {
        string[] lines = IsBonusReached
            ? ["loc_rewards_popup_title1", "loc_totem_info_str1", IsGetUpdateTotem ? "loc_totem_info_str2" : "loc_tap_to_collect"]
            : ["loc_totem_info_unlock"];
        GalleryView.TotemInfoShow(lines.Select(static key => Localization.Get(key)));
    }
}
