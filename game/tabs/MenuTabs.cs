namespace Kestrune.Data.Enums;

/// <summary>Bank and Wheel are buttons of the header, not tabs.</summary>
public enum MenuTabs
{
    Profile = 0,
    Match = 1,
    Messages = 2,
    Gallery = 3,
    League = 4,
    Bank = 5,
    Wheel = 6,
}
