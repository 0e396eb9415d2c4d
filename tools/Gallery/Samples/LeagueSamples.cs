/*
 * Opens the league popups directly through Open and fills each view with fixed places, prizes and
 * tiers, so no signal is fired. Only the table of the finished league uses rows from the player's
 * league.
 */
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>Filled by hand: their controllers need a league week that is over.</summary>
internal sealed class LeagueSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(FinishLeagueViewPopup)] = () => Open<FinishLeagueViewPopup>(static view =>
        {
            // The league must exist and give at least twelve rows, because the marker below reads
            // index 11.
            var rows = Get<ProgressManager>().GetPlayerLeague()!.Take(50).ToList();
            view.InitPopup(Look(LeagueType.Silver), place: 12, new() { Coins = 15, Presents = 8 });
            // Marks the player's own row: place 12 above is index 11 here, so the two numbers must
            // change together.
            view.InitPlayers(new(), rows, row => row == rows[11]);
        }),
        [nameof(UpdateLeagueViewPopup)] = () => Open<UpdateLeagueViewPopup>(static view => view.InitPopup(Look(LeagueType.Silver), Look(LeagueType.Gold))),
        [nameof(RewardViewPopup)] = () => Open<RewardViewPopup>(static view => view.InitPopup([new(Currency.Coins, 15), new(Currency.Gifts, 8)])),
        [nameof(DescriptionLeagueViewPopup)] = () => Open<DescriptionLeagueViewPopup>(static view => view.InitPopup(15, 35)),
        [nameof(DescriptionPointsLeagueViewPopup)] = () => Open<DescriptionPointsLeagueViewPopup>(static view => view.InitPopup()),
        [nameof(DidNotReachLevelLeagueViewPopup)] = () => Open<DidNotReachLevelLeagueViewPopup>(static view => view.InitPopup(3)),
        [nameof(WaitNextLeagueViewPopup)] = () => Open<WaitNextLeagueViewPopup>(static view => view.InitPopup()),
    };

    /// <summary>
    /// Builds the look of a tier from the game data at the moment a popup is opened.
    /// </summary>
    private static LeagueLook Look(LeagueType tier) => LeagueLook.Of(tier, Get<GameDataManager>());
}
