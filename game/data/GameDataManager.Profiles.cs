namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    private List<ProfileData> _profiles = [];

    /// <summary>The result of the last <see cref="LoadGenderProfileCards"/>.</summary>
    public List<ProfileData> GenderProfiles { get; private set; } = [];

    /// <summary>Every character, in the authored order.</summary>
    public List<ProfileData> GetProfilesCardsList() => _profiles;

    public List<ProfileData> GetProfilesCardsList(IReadOnlyCollection<string> profileNames) =>
        _profiles.FindAll(profile => profileNames.Contains(profile.ProfileName));

    public ProfileData? GetProfileData(string profileName) =>
        _profiles.Find(profile => profile.ProfileName == profileName);

    public ProfileData? GetProfileDataWithBundleId(string bookId) =>
        _profiles.Find(profile => profile.BundleId == bookId);

    public int GetProfilesWithBooksCount(params string[] genders) =>
        genders.Sum(gender => _profiles.Count(profile => profile.Gender == gender && HasBook(profile)));

    /// <summary>A random story character, for a ticket reward.</summary>
    /// <param name="gender">The audience code, as "f".</param>
    /// <param name="excludedBookId">The book that is not drawn.</param>
    /// <param name="secondGender">Another code that will do, as "fa".</param>
    public ProfileData? GetRandomProfileWithGender(string gender, string excludedBookId, string secondGender, bool ignoreSecondGender) =>
        GetRandomProfileWithGender(gender, [excludedBookId], secondGender, ignoreSecondGender);

    public ProfileData? GetRandomProfileWithGender(
        string gender, IReadOnlyCollection<string>? excludedBookIds, string secondGender, bool ignoreSecondGender)
    {
        var candidates = _profiles.FindAll(profile => HasBook(profile) && excludedBookIds?.Contains(profile.BundleId) != true);
        var suitable = candidates.FindAll(profile =>
            profile.Gender == gender || (!ignoreSecondGender && profile.Gender == secondGender));

        // Falls back to any gender, so that the reward is not lost.
        if (suitable.Count == 0)
            suitable = candidates;

        if (suitable.Count > 0)
            return suitable[random.Next(suitable.Count)];

        Log.Warning($"There is nobody else with a story for \"{gender}\".");
        return null;
    }

    /// <summary>A random character with a gift gallery.</summary>
    public ProfileData? GetRandomProfileWithGifts()
    {
        var candidates = _profiles.FindAll(static profile => profile.IsGifts && HasBook(profile));
        return candidates.Count > 0 ? candidates[random.Next(candidates.Count)] : null;
    }

    /// <summary>Selects all characters of a gender code, and those of the other code that have no story.</summary>
    public void LoadGenderProfileCards(string gender, string skipGender) => GenderProfiles = _profiles.FindAll(profile =>
        profile.Gender == gender || profile.Gender == gender + "a" || (profile.Gender == skipGender && !HasBook(profile)));

    private static bool HasBook(ProfileData profile) => profile.BundleId.Length > 0;

    private async Task LoadDatingProfileCards()
    {
        try
        {
            await ProfilesData.AddCharactersWithBooks();
        }
        catch (Exception error)
        {
            Log.Error("The characters with stories cannot be read", error);
        }

        _profiles = [.. ProfilesData.Profiles.ProfilesList];
    }
}
