namespace Kestrune.Manager;

/// <summary>Enables the trophy for climbing leagues. The trophy table ships it disabled, because it cannot be won without the league.</summary>
public sealed class LeagueTrophy(TrophyList trophyList) : IInitializable
{
    public void Initialize() => trophyList.Trophies.Find(static trophy => trophy.Id == nameof(Trophy.trophy_league_upgrade))?.Enabled = true;
}
