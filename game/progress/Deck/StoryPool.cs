namespace Kestrune.Manager;

/// <summary>Which characters a player is dealt, and in what order.</summary>
public static class StoryPool
{
    /// <summary>
    /// The story characters that match the player's preference. The plain audience code is for players who want the other gender, the code with "a"
    /// for those who want their own; all other players get both sets. If the matching set is empty, both are used.
    /// </summary>
    public static List<ProfileData> Suiting(PlayerProgressData player, IEnumerable<ProfileData> profiles)
    {
        var code = player.MatchGender;
        if (string.IsNullOrEmpty(code))
            return [];

        var both = profiles.Where(profile => profile.BundleId.Length > 0 && (profile.Gender == code || profile.Gender == code + "a")).ToList();
        var suiting = both.FindAll(profile => IsSuiting(player, profile));
        return suiting.Count > 0 ? suiting : both;
    }

    /// <summary>Whether the character matches the player's gender preference.</summary>
    public static bool IsSuiting(PlayerProgressData player, ProfileData profile) =>
        IsOpenToBoth(player) || profile.Gender.EndsWith('a') == (player.Gender == player.PreferMatchGender);

    /// <summary>The player asked for everybody, or skipped the question ("x").</summary>
    public static bool IsOpenToBoth(PlayerProgressData player) => player.MatchGenderString is "fm" or "x"
        || player.Gender is not (Genders.Male or Genders.Female)
        || player.PreferMatchGender is not (Genders.Male or Genders.Female);

    /// <summary>Characters never dealt come first, by popularity; then the others, the longest ago first.</summary>
    public static List<ProfileData> Order(List<ProfileData> profiles, List<string> popularBookIds, List<string> visitedNames)
    {
        return [.. profiles.OrderBy(Place)];

        int Place(ProfileData profile)
        {
            var visited = visitedNames.IndexOf(profile.ProfileName);
            if (visited >= 0)
                return profiles.Count + visited;

            var popular = popularBookIds.IndexOf(profile.BundleId);
            return (popular >= 0 ? popular : profiles.Count) - popularBookIds.Count;
        }
    }
}
