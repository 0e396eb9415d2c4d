namespace Kestrune.Data.Enums;

/// <summary>How the simulated AR session behaves.</summary>
public enum RoomMode
{
    Ready,
    Unsupported,
    NeedsInstall,

    /// <summary>As in a dark room: every search runs out of time.</summary>
    NoFeaturePoints,
}
