namespace Kestrune.Data.Enums;

public enum CloudSaveState
{
    /// <summary>The request failed, so the cloud save must not be overwritten.</summary>
    Unknown,
    Absent,
    Exists,
}
