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
        var running = FindRunning();
        if (running is not null && IsNew(running))
            return running;

        var isFirstDay = progressManager.DailyCurrentDay % DailyRewardsWeekData.Days == 0;
        if ((isFirstDay || running is not null) && FindOffer() is var (key, character))
        {
            // A running week whose character is not new, as in saves of earlier versions, goes on with another one.
            progressManager.StartDailySpecial(key);
            return character;
        }

        if (running is not null)
            return running;

        if (isFirstDay && gameDataManager.CurrentDailySpecial is { Length: > 0 } offered && FindCharacter(offered) is null)
            Log.Warning($"The daily special '{offered}' names no character. The week is a normal one.");
        progressManager.DropDailySpecial();
        return null;
    }

    /// <summary>The character whom the running special week wins; null in a normal week.</summary>
    public ProfileData? FindRunning() => progressManager.HasDailySpecial() ? FindCharacter(progressManager.CurrentActiveDailySpecial!) : null;

    /// <summary>The character whom the running special week wins, or the next one would. The spinner must not deal them.</summary>
    public ProfileData? FindNext() => FindRunning() is { } running && IsNew(running) ? running : FindOffer()?.Character;

    /// <summary>The character whom remote config names, or the next one who suits the player and is new. Null when none is left.</summary>
    private (string Key, ProfileData Character)? FindOffer()
    {
        var offered = gameDataManager.CurrentDailySpecial;
        if (FindCharacter(offered) is null)
            return null;

        foreach (var key in Enum.GetNames<ExclusiveCharacterKey>().Prepend(offered))
        {
            if (!progressManager.IsSpecialFinished(key) && FindCharacter(key) is { } character && IsNew(character)
                && StoryPool.IsSuiting(progressManager.PlayerProgressData, character))
            {
                return (key, character);
            }
        }

        return null;
    }

    /// <summary>
    /// The player has never met the character, who does not wait in the deck either. A week keeps its character out of the decks,
    /// so it must not promise one whom a spin can bring: a removed chat can be matched again.
    /// </summary>
    private bool IsNew(ProfileData character) =>
        !progressManager.IsMatched(character) && progressManager.IsMatchRewardsAvailable(character) && !progressManager.IsPending(character);

    /// <summary>Null if the key names no character. It may come from remote config.</summary>
    private ProfileData? FindCharacter(string key) =>
        // Enum.TryParse would also accept numbers and lists of names.
        Enum.IsDefined(typeof(ExclusiveCharacterKey), key)
            ? gameDataManager.GetProfileDataWithBundleId(GetExclusiveCharacterBookId(Enum.Parse<ExclusiveCharacterKey>(key), progressManager.PlayerGender))
            : null;
}
