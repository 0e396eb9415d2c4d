/*
 * Decides what the bonus button shows and what a tap on it does. ShowBonus reads the saved
 * progress anew and passes it to the totem or the room date branch; it runs when the gallery
 * opens, after a purchase, after a data load and when the countdown to a date ends.
 * VipButtonTapEvent follows the same split and checks the state again. The normal and the event
 * gallery each have their own collected flag, reached through IsGetUpdateTotem.
 */
namespace Kestrune.Controllers.Popups;

/// <summary>The bonus button: the room date, or (in some galleries and every event gallery) a totem upgrade.</summary>
public sealed partial class GiftsGalleryPopupController
{
    private bool IsTotem => progressManager.IsTotemGallery(_profileData, IsEvent);

    private bool IsBonusReached => progressManager.IsGiftBonusReached(_profileData, IsEvent);

    private bool IsBonusOpen => IsTotem ? IsBonusReached : progressManager.FindRoomDate(_profileData).IsOpen;

    /// <summary>The photos that the bonus takes, together with those already bought.</summary>
    private int PhotosForBonus
    {
        // The steps still missing plus the photos bought here. With a target of 4, 3 counted steps
        // and 2 bought photos it gives 4 - 3 + 2 = 3: one more photo on top of the two.
        get
        {
            var steps = IsEvent ? progressManager.CountCompletedGiftsEventPhoto(_profileData) : progressManager.CountCompletedGiftsPhoto(_profileData);
            return ProgressManager.GiftStepsForBonus - steps + _photos.Count(static photo => photo.IsPurchased);
        }
    }

    private bool IsGetUpdateTotem
    {
        get => IsEvent ? BookProgress.IsGetUpdateTotemEvent : BookProgress.IsGetUpdateTotem;
        // The ref conditional picks the field to write, so the setter changes only the flag of the
        // current gallery kind.
        set => (IsEvent ? ref BookProgress.IsGetUpdateTotemEvent : ref BookProgress.IsGetUpdateTotem) = value;
    }

    private void ShowBonus()
    {
        GalleryView.SetButton(IsTotem);
        if (IsTotem)
            ShowTotem();
        else
            ShowRoomDate(progressManager.FindRoomDate(_profileData));
    }

    private void ShowTotem()
    {
        // Three states: not reached stays locked, reached can be collected, and collected is
        // unlocked but disabled. The text below follows the same order.
        if (IsBonusReached)
            GalleryView.UnlockTotemButton();
        if (IsGetUpdateTotem)
            GalleryView.DisableButtonTotem();
        GalleryView.SetBonusText(Localization.Get(
            !IsBonusReached ? "loc_gift_gallery_totem_locked" : IsGetUpdateTotem ? "loc_totem_info_str2" : "loc_tap_to_collect", PhotosForBonus));
    }

    private void ShowRoomDate(RoomDateOffer offer)
    {
        if (!offer.IsOpen)
        {
            GalleryView.SetBonusText(Localization.Get("loc_gift_gallery_date_locked", PhotosForBonus));
            return;
        }

        // Positive until the date begins. At 17:30 an offer from 18:00 waits 30 minutes: the
        // button is already unlocked but shows a countdown, and DateWaitFinishedEvent calls
        // ShowBonus again for the final text.
        var wait = offer.From - clock.Local();
        GalleryView.UnlockVipButton();
        // Highlighted for a date to return to, or while no date has been completed yet.
        GalleryView.SetHighlightVipButtonState(offer.Way == RoomDateWay.Return || BookProgress.CountArDateCompleted == 0);
        if (wait > TimeSpan.Zero)
            GalleryView.ShowDateWait(wait);
        GalleryView.SetBonusText(Localization.Get(
            wait > TimeSpan.Zero ? "loc_gift_gallery_date_wait"
            : offer.Way == RoomDateWay.Return ? "loc_ar_continue_button"
            : "loc_gift_gallery_date_open"));
    }

    private async Task VipButtonTapEvent()
    {
        // Held in a local because the callback and the code after the await run later and must
        // close this very view.
        var view = View;
        GalleryView.TotemInfoHide();
        if (!IsTotem)
        {
            if (IsBonusOpen)
                SignalBus.Fire(new ShowPurchaseArDatePopupSignal { ProfileData = _profileData, PurchaseCallback = () => PopupManager.Close(view) });
            else
                SignalBus.Fire(new ShowDateUnLockPopupSignal { IsGiftsAr = true });
            return;
        }

        // Makes a tap do nothing before the bonus is reached, and stops a second collection.
        if (!IsBonusReached || IsGetUpdateTotem)
            return;

        if (progressManager.IsShowTotemTutorial)
        {
            // The flag must be set before ShowBonus, which reads it to disable the button and
            // change the text.
            IsGetUpdateTotem = true;
            ShowBonus();
            SignalBus.Fire<ShowTotemPopupSignal>();
            return;
        }

        // The totem cannot grow before its first prize was collected on the profile page. The bonus stays for later.
        view.Interactable = false;
        // Taps stay blocked during this wait. The chat scene goes first, then the popup, and only
        // then does the tab change.
        if (gameSceneManager.GetCurrentScene() == GameScenes.Chat)
            await gameSceneManager.UnloadScene(GameScenes.Chat);
        view.Close();
        SignalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Profile });
    }

    private void GalleryViewOnTotemInfoTapEvent()
    {
        // An unreached bonus gets one line on how to unlock it; a reached one gets three, the last
        // depending on whether it was collected.
        string[] lines = IsBonusReached
            ? ["loc_rewards_popup_title1", "loc_totem_info_str1", IsGetUpdateTotem ? "loc_totem_info_str2" : "loc_tap_to_collect"]
            : ["loc_totem_info_unlock"];
        GalleryView.TotemInfoShow(lines.Select(static key => Localization.Get(key)));
    }
}
