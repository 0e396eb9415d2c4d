namespace Kestrune.Compiler;

/// <summary>A character as the head of its book introduces it.</summary>
/// <param name="Profile">The card.</param>
/// <param name="Texts">By language code, then by the keys that the card names.</param>
public sealed record CharacterCard(ProfileData Profile, IReadOnlyDictionary<string, Dictionary<string, string>> Texts);
