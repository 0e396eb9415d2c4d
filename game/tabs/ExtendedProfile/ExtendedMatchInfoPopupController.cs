/*
 * Connects a character's card to the rest of the game each time a signal asks for it. Prepare
 * checks the character, subscribes to the card's buttons, fills in the texts and starts loading
 * the portrait. Like and pass end in Select, which reports the choice and closes the card, while
 * the gallery button only fires another signal and reports to analytics.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows a character's full card. A like or a pass goes to the subscriber of <see cref="SelectMatchSignal"/>.</summary>
public sealed class ExtendedMatchInfoPopupController(
    SignalBus signalBus, PopupManager popupManager, AssetBundleManager assetBundleManager, ProgressManager progressManager, IFrames frames)
    : PopupController<ShowExtendedMatchProfileInfoPopupSignal, ExtendedMatchViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ExtendedMatchViewPopup view, ShowExtendedMatchProfileInfoPopupSignal signal)
    {
        // Throws before anything is subscribed or filled in, so the handlers below can rely on a
        // character.
        var profile = signal.ProfileData ?? throw new ArgumentException("A card needs a character.", nameof(signal));
        // The lambdas hold this call's view and profile, so the controller needs no fields for the
        // character on show.
        view.BackButtonTapEvent += () => ViewPopupOnBackButtonTapEvent(view);
        view.LikeButtonTapEvent += () => ViewPopupOnLikeButtonTapEvent(view, profile);
        view.DislikeButtonTapEvent += () => ViewPopupOnDislikeButtonTapEvent(view, profile);
        view.GalleryButtonTapEvent += () => ViewPopupOnGalleryButtonTapEvent(profile);

        var description = $"{RichText.Sprite(profile.ZodiacSign)} {Localization.Get(profile.ProfileDescriptionBig)}";
        view.Init(Localization.Get(profile.ProfileName), description, progressManager.GetProfileStatus(profile), signal.GameScene);
        // Not awaited: the texts are already set, and the portrait follows when SetAvatar is
        // called with it.
        frames.Run(() => assetBundleManager.GetSprite(profile.ProfilePic, view.SetAvatar));
    }

    private static void ViewPopupOnBackButtonTapEvent(ExtendedMatchViewPopup view) => view.Close();

    private void ViewPopupOnLikeButtonTapEvent(ExtendedMatchViewPopup view, ProfileData profile) => Select(view, profile, isLike: true);

    private void ViewPopupOnDislikeButtonTapEvent(ExtendedMatchViewPopup view, ProfileData profile) => Select(view, profile, isLike: false);

    private void ViewPopupOnGalleryButtonTapEvent(ProfileData profile)
    {
        SignalBus.Fire(new ShowProfileGalleryPopupSignal { ProfileData = profile, GameScene = GameScenes.Chat });
        AnalyticsManager.ShowGallery(profile, GalleryOpenSource.glry_profile_info);
    }

    /// <summary>
    /// Like and pass differ only in the flag. The signal is fired before the card is closed.
    /// </summary>
    private void Select(ExtendedMatchViewPopup view, ProfileData profile, bool isLike)
    {
        SignalBus.Fire(new SelectMatchSignal { SelectLike = isLike, ProfileData = profile });
        PopupManager.Close(view);
    }
}
