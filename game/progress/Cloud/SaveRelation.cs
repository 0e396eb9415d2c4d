namespace Kestrune.Data.Enums;

/// <summary>How this device's progress and the account's cloud save relate.</summary>
public enum SaveRelation
{
    /// <summary>The cloud did not answer. Neither save may be changed.</summary>
    Unknown,

    /// <summary>The cloud holds what has been played here.</summary>
    Same,

    /// <summary>Only this device was played since, or the cloud holds no save yet: it may be overwritten.</summary>
    DeviceIsNewer,

    /// <summary>Only other devices were played since: the cloud save may take the place of the local one.</summary>
    CloudIsNewer,

    /// <summary>Each of the two holds something that the other lacks. Only the player can choose.</summary>
    BothWerePlayed,
}
