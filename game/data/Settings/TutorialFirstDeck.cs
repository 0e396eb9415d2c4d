namespace Kestrune.Data.Settings;

/// <summary>A deck that is the same for everybody.</summary>
public sealed class TutorialFirstDeck
{
    public List<ProfileType> Deck { get; set; } = [];
}
