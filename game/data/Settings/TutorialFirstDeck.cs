namespace Kestrune.Data.Settings;

/// <summary>A fixed deck, the same for all players.</summary>
public sealed class TutorialFirstDeck
{
    public List<ProfileType> Deck { get; set; } = [];
}
