/*
 * Names the states of an AR session, from unchecked to tracking.
 */
namespace Kestrune.Data.Enums;

public enum ARSessionState
{
    None = 0,
    Unsupported = 1,
    CheckingAvailability = 2,
    NeedsInstall = 3,
    Installing = 4,
    Ready = 5,
    Initializing = 6,
    Tracking = 7,
}
