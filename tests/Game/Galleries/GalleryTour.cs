/*
 * Walks through the gallery screens in their different states and has the guide look at each one,
 * with Texts naming the text keys and files that belong to the feature. Walk joins a holiday event
 * first, then visits the photos, the gift boards, the sympathy popups and the profile cards. The
 * steps share one game and one record and change them as they go, so their order matters: a state
 * must be seen before a later step overwrites it.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Galleries;

public sealed class GalleryTour : FeatureTour
{
    protected override string[] Texts => ["gallery.json", "loc_tab_Gallery", "loc_profile_about_", "loc_gifts_"];

    protected override void Walk(TourGuide guide)
    {
        // Not disposed here, because disposing a Collector also disposes its game, which belongs
        // to the guide.
        var player = new Collector(guide.Game, chapter: 2);
        player.JoinEvent();
        SeePhotos(guide, player);
        SeeGifts(guide, player);
        guide.See(new ShowSympathyRequiredPopupSignal { ContentType = ContentUnlockType.PhotoUnlock });
        guide.See(new ShowSympathyRequiredPopupSignal { ContentType = ContentUnlockType.VipDateArUnlock });
        guide.See(new ShowSympathyRequiredGiftPopupSignal());

        // Characters who share a description would show the same text, so one card for each
        // description is enough.
        foreach (var profile in guide.Game.Get<GameDataManager>().GetProfilesCardsList().DistinctBy(static profile => profile.ProfileDescriptionBig))
        {
            guide.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });
            // Shown at once, without which the look 0.05 seconds later could come too early.
            guide.Game.Find<ExtendedMatchViewPopup>().ShowPopup(instant: true);
            guide.Look(after: 0.05);
            guide.Game.Get<PopupManager>().CloseAll();
        }
    }

    private static void SeePhotos(TourGuide guide, Collector player)
    {
        var (bought, offered) = (player.Offer(isHot: true), player.Offer(isHot: false));
        bought.IsPurchased = true;
        player.Tap("Gallery tab");
        guide.Look();
        player.OpenGallery();
        // Four states in turn: the first photo, a bought one, one for sale and the last one, which
        // has not been sent.
        foreach (var photo in new[] { player.Amelie.GalleryFullPhotos[0], bought, offered, player.Amelie.GalleryFullPhotos[^1] })
        {
            player.Select(photo);
            guide.Look(after: 0.1);
        }

        guide.Game.Back();
    }

    private static void SeeGifts(TourGuide guide, Collector player)
    {
        foreach (var chapter in new[] { 0, 2 })
        {
            // The record is changed directly, so the tab is left and entered again before the
            // look.
            player.Record.UnlockedChapterIndex = chapter;
            player.Tap("Gallery tab");
            player.Tap("Messages tab");
            guide.Look();
        }

        SeeBoard(isEvent: true);
        // Moves to one hour after the end of the event, so that the same board is seen both during
        // the holiday and after it.
        guide.Game.Sleep(player.Progress.TimeFinishEvents.AddHours(1) - guide.Game.Get<IClock>().Utc());
        guide.Game.Advance(2);
        guide.Game.Get<PopupManager>().CloseAll();
        SeeBoard(isEvent: true);

        player.Amelie.ARDate = "true";
        var photos = player.GiftPhotos(isEvent: false);
        foreach (var kind in PhotoGiftKinds.Single)
        {
            // Only the first photo changes its kind, so the board is drawn once for each single
            // kind of gift.
            photos[0].PhotoGiftsType = kind;
            SeeBoard(isEvent: false);
        }

        // Comes after the boards with unsold photos, since from here on only the finished
        // galleries and their bonus are seen.
        foreach (var photo in photos.Concat(player.GiftPhotos(isEvent: true)))
            photo.IsPurchased = true;
        SeeBoard(isEvent: false);
        player.Record.NextArDateTime = guide.Game.Get<IClock>().Local().AddHours(3);
        SeeBoard(isEvent: false);
        SeeBoard(isEvent: true);
        player.Record.IsGetUpdateTotemEvent = true;
        SeeBoard(isEvent: true);

        void SeeBoard(bool isEvent)
        {
            player.OpenGifts(isEvent);
            guide.Look(after: 0.1);
            if (isEvent)
            {
                player.Tap("Totem info", wait: 0.1);
                guide.Look(after: 0.1);
            }

            guide.Game.Back();
        }
    }
}
