/*
 * Shows popups about photos, gifts and sympathy, most of them by a signal alone. The photo gallery
 * first needs something to show, so ShowPhotos changes the player's progress before it fires.
 */
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class GallerySamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(GalleryPopupView)] = ShowPhotos,
        [nameof(GiftsGalleryViewPopup)] = () => Fire(new ShowGiftsGalleryPopupSignal { ProfileData = Amelie }),
        [nameof(SympathyLevelRequiredViewPopup)] = () => Fire(new ShowSympathyRequiredPopupSignal { ContentType = ContentUnlockType.PhotoUnlock }),
        [nameof(SympathyLevelRequiredGiftViewPopup)] = () => Fire(new ShowSympathyRequiredGiftPopupSignal()),
        [nameof(ExtendedMatchViewPopup)] = () => Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = Amelie, GameScene = GameScenes.Menu }),
    };

    private static void ShowPhotos()
    {
        var progress = Get<ProgressManager>();
        // The match is added before its photos are unlocked and the gallery is asked for.
        progress.AddMatchProfile(Amelie);
        // Take stops early when there are fewer than five photos, so a short gallery needs no
        // check.
        foreach (var photo in Amelie.GalleryFullPhotos.Take(5))
            progress.PhotoUnlock(photo);
        Fire(new ShowProfileGalleryPopupSignal { ProfileData = Amelie });
    }
}
