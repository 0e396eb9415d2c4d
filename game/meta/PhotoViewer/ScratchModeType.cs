namespace Kestrune.Data.Enums;

public enum ScratchModeType
{
    /// <summary>Reveals a blurred photo permanently.</summary>
    Normal = 0,

    /// <summary>Scratches a revealed photo again; nothing is saved.</summary>
    Repeat = 1,
}
