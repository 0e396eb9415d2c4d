namespace Kestrune.Manager;

/// <summary>Decides whether a week of daily rewards is special, and which character its seventh day wins.</summary>
public sealed class DailySpecials(ProgressManager progressManager, GameDataManager gameDataManager)
{
    public static string GetExclusiveCharacterBookId(ExclusiveCharacterKey key, Genders playerGender)
    {
        var (bookId, audience) = key switch
        {
            ExclusiveCharacterKey.ExclusiveCharacter1 => ("book_emily", Genders.Male),
            ExclusiveCharacterKey.ExclusiveCharacter3 => ("book_samon", Genders.Female),
            ExclusiveCharacterKey.ExclusiveCharacter4 => ("book_green", Genders.Male),
            ExclusiveCharacterKey.ExclusiveCharacter5 => ("book_sarah", Genders.Male),
            ExclusiveCharacterKey.exclusivecharacter7 => ("book_kathryn", Genders.Male),
            _ => throw new ArgumentOutOfRangeException(nameof(key), key, "No book is known for this character."),
        };
        return playerGender == audience ? bookId : bookId + "_lgbt";
    }

    /// <summary>Starts the offered special on a week's first day. Returns this week's character, or null in a normal week.</summary>
    public ProfileData? PrepareWeek()
    {
        if (FindRunning() is { } running)
            return running;

        progressManager.DropDailySpecial();

        var offered = gameDataManager.CurrentDailySpecial;
        if (progressManager.DailyCurrentDay % DailyRewardsWeekData.Days != 0 || string.IsNullOrWhiteSpace(offered))
            return null;

        // The key comes from remote config, so it is stored only once it is known to be usable.
        if (FindCharacter(offered) is not { } character)
            return null;

        // Everybody has the same offer. Players whom it doesn't suit get the first character who does.
        var key = IsSuiting(character) ? offered : Enum.GetNames<ExclusiveCharacterKey>().FirstOrDefault(other =>
            !progressManager.IsSpecialFinished(other) && FindCharacter(other) is { } substitute && IsSuiting(substitute));
        if (key is null || progressManager.IsSpecialFinished(key))
            return null;

        progressManager.StartDailySpecial(key);
        return FindCharacter(key);
    }

    /// <summary>The character whom the running special week wins; null in a normal week.</summary>
    public ProfileData? FindRunning() => progressManager.HasDailySpecial() ? FindCharacter(progressManager.CurrentActiveDailySpecial!) : null;

    private bool IsSuiting(ProfileData character) => StoryPool.IsSuiting(progressManager.PlayerProgressData, character);

    private ProfileData? FindCharacter(string key)
    {
        // Enum.TryParse would also accept numbers and lists of names.
        var character = Enum.IsDefined(typeof(ExclusiveCharacterKey), key)
            ? gameDataManager.GetProfileDataWithBundleId(GetExclusiveCharacterBookId(Enum.Parse<ExclusiveCharacterKey>(key), progressManager.PlayerGender))
            : null;
        if (character is null)
            Log.Warning($"The daily special '{key}' names no character. The week is a normal one.");
        return character;
    }
}
