namespace Kestrune.Manager;

/// <summary>The trophy for cards that did not become a match. The spinner deals none.</summary>
public sealed class MismatchTrophy(TrophyList trophyList) : SwitchedTrophy(trophyList, Trophy.trophy_missmatches);
