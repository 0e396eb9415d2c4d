namespace Kestrune.Manager;

/// <summary>The trophy for climbing leagues.</summary>
public sealed class LeagueTrophy(TrophyList trophyList) : SwitchedTrophy(trophyList, Trophy.trophy_league_upgrade);
