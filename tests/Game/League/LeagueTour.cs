/*
 * Walks through the league's screens in a fixed order so that their look can be compared with an
 * approved list. It first shows the league while it is still closed to the player, then opens it
 * and visits the tiers, and ends with the change popups and the rewards. Scores are set by hand
 * before a look, since random gains would alter the picture.
 */
namespace Kestrune.Tests.League;

public sealed class LeagueTour : FeatureTour
{
    protected override string[] Texts => ["league.json", "loc_tab_League"];

    protected override string[] With => ["league"];

    protected override void Walk(TourGuide guide)
    {
        var game = guide.Game;
        game.ClearScreen();
        guide.Progress.AddExperience(5, ExperienceSource.Smile, delayed: false);
        guide.Look();
        game.Advance(5);
        game.Tap("League tab");
        guide.ClosePopups(after: 1);
        guide.Look();
        guide.See(new ShowDescriptionLeaguePopupSignal());
        guide.See(new ShowDescriptionPointsLeaguePopupSignal());
        guide.See(new ShowWaitNextLeaguePopupSignal());

        game.ReachLeague();
        foreach (var tier in Enum.GetValues<LeagueType>().Where(static tier => tier != LeagueType.None))
        {
            guide.Progress.PlayerProgressData.CurrentLeague = tier;

            // The rivals draw their points, and the approved list must not depend on chance.
            foreach (var (place, row) in game.League.GetActivePlayers.Where(row => !game.League.IsUser(row)).Index())
                row.SetScore(170 - place);
            guide.Fire(new UpdateLeague());
            guide.Look();
            // The result popup is shown in the finished state. Play is restored afterwards so that
            // the next tier starts from a running week.
            game.League.SetStatus(StatusLeague.Finish);
            guide.See(new ShowFinishLeaguePopupSignal());
            game.League.SetStatus(StatusLeague.Play);
        }

        // One tier serves all three places, so the popups differ by place alone: the top, the
        // middle and the bottom of fifty rows.
        guide.Progress.PlayerProgressData.CurrentLeague = LeagueType.Emerald;
        foreach (var place in new[] { 1, 20, 50 })
        {
            game.TakePlace(place);
            guide.Fire(new ShowUpdateLeaguePopupSignal());
            guide.ClosePopups(after: 5);
        }

        guide.See(new ShowRewardsPopupSignal());
    }
}
