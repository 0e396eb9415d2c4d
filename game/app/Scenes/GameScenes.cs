namespace Kestrune.Data.Enums;

/// <summary>The boot scene has no value of its own: an empty scene stack counts as Other.</summary>
public enum GameScenes
{
    Menu = 1,
    Chat = 2,
    AR = 3,
    LoveGame = 4,
    Other = 5,
}
