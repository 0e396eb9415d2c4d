/*
 * Shows the juice bar's popups in the order a player meets them: the info with nobody met and with
 * Amelie alone, the unlocking, a start at level 0, and the bar once both partners have level 1.
 */
namespace Kestrune.Tests.Dates;

public sealed class JuiceBarTour : FeatureTour
{
    protected override string[] Texts => ["juicebar.json"];

    protected override void Walk(TourGuide guide)
    {
        guide.See(new ShowJuiceInfoPopupSignal());
        JuiceBarTests.Meet(guide.Game, level: 0, "book_amelie");
        guide.See(new ShowJuiceInfoPopupSignal());
        guide.Fire(new ShowJuiceUnlockedPopupSignal());
        guide.Look();
        guide.Game.Tap("Continue");
        guide.Look();
        guide.Game.Tap("More dates");
        guide.Look();
        guide.Game.Tap("Start the date");
        guide.ClosePopups(after: 1);
        JuiceBarTests.Meet(guide.Game, level: 1, "book_amelie", "book_ines");
        guide.See(new ShowJuiceBarPopupSignal());
    }
}
