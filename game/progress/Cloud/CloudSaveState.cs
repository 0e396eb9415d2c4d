namespace Kestrune.Data.Enums;

public enum CloudSaveState
{
    /// <summary>The cloud could not be asked. Nothing may be written there.</summary>
    Unknown,
    Absent,
    Exists,
}
