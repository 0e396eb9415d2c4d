namespace Kestrune.Manager;

/// <summary>Which characters a player is dealt, and in what order.</summary>
public static class StoryPool
{
    /// <summary>
    /// The story characters that suit the player. A code followed by "a" marks the set of the player's own gender:
    /// a player who asks for the other gender gets the plain code, one who asks for their own the marked code,
    /// all others both. If the suiting set is empty, both are used.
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

    /// <summary>Whether the character belongs to the half that the player asked for.</summary>
    public static bool IsSuiting(PlayerProgressData player, ProfileData profile)
    {
        var isOpenToBoth = player.MatchGenderString == "fm"
            || player.Gender is not (Genders.Male or Genders.Female)
            || player.PreferMatchGender is not (Genders.Male or Genders.Female);
        return isOpenToBoth || profile.Gender.EndsWith('a') == (player.Gender == player.PreferMatchGender);
    }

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
