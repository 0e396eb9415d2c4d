namespace Kestrune.Compiler;

/// <summary>A character's profile and card texts, read from the header of the book.</summary>
/// <param name="Profile">The profile.</param>
/// <param name="Texts">By language code, then by the text keys that the profile uses.</param>
public sealed record CharacterCard(ProfileData Profile, IReadOnlyDictionary<string, Dictionary<string, string>> Texts)
{
    /// <summary>The key of the line that the character sends with a locked evening photo at a chapter's end.</summary>
    public static string EveningKey(string bookId, string photoId) => $"loc_profile_evening_{bookId}_{photoId}";
}
