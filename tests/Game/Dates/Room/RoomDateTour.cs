/*
 * Leads a guide through the screens of the room date, from the popups around it to the question on
 * leaving. Popups that depend on the record are shown first, each after the record has been set to
 * suit it, and then a date is bought and played as far as the room. The order matters: whatever
 * was changed for a popup is put back before the chat opens.
 */
namespace Kestrune.Tests.Dates;

public sealed class RoomDateTour : FeatureTour
{
    protected override string[] Texts => ["room.json", "loc_room_date_"];

    protected override void Walk(TourGuide guide)
    {
        var game = guide.Game;
        var player = new RoomPlayer(game).WithMoney();
        guide.See(new ShowDateUnLockPopupSignal { IsGiftsAr = true });
        guide.See(new ShowDateUnLockPopupSignal { IsGiftsAr = false });
        // Both waits end at the same time, and are cleared again below, or the date could not be
        // bought later.
        player.Record.NextArDateTime = game.Get<IClock>().Local().AddHours(3);
        player.Record.NextChapterUnlockDateTimeBinary = player.Record.NextArDateTime.ToBinary();
        guide.See(new ShowResetArTimerPopupSignal { ProfileData = player.Profile });
        (player.Record.NextArDateTime, player.Record.NextChapterUnlockDateTimeBinary) = (DateTime.MinValue, 0);

        player.Record.IsArDatePaid = true;
        guide.See(new ShowPurchaseArDatePopupSignal { ProfileData = player.Profile });
        player.Record.IsArDatePaid = false;

        player.OpenChat();

        // The book lacks some of the interface's languages, and its chat and date would fall back to English.
        game.Get<StoryLanguage>().Use(player.Record.SelectedLanguage = player.Progress.LanguageCode);
        game.Tap("Room date");
        // The offer takes a while to open, and the guide looks at each stage until then, at most
        // 30 times.
        for (var waited = 0; waited < 30 && game.Popups.Count == 0; waited++)
            guide.Look();
        guide.Tap("loc_ar_purchase_button");
        game.WaitUntil(() => game.Scene == "AR");

        // A guest who arrives before the camera is on skips the warning, so it is shown by hand.
        player.MeetGuest();
        guide.See(new ShowARWarningMessageViewPopupSignal());

        game.Tap("Camera on");
        guide.Tap("loc_permission_allow");
        guide.Look(after: 3);
        guide.Tap("loc_ar_find_button");
        guide.Look(after: 0.7);
        guide.Look(after: 2);
        game.Drag(350, 300, 10, 300, 0.3);
        guide.Look();
        // The question has one text without a paid answer and another with one.
        foreach (var hasPaidAnswer in new[] { false, true })
        {
            player.Record.CurrentDateARSave.NeedToLoadSave = hasPaidAnswer;
            game.Tap("Back");
            guide.Look();
            guide.Tap("loc_ar_exit_stay");
            game.Advance(1);
        }
    }
}
