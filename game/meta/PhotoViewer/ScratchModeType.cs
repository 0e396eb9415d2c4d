namespace Kestrune.Data.Enums;

public enum ScratchModeType
{
    /// <summary>A blurred photo is set free, for good.</summary>
    Normal = 0,

    /// <summary>A clear one is scratched once more, for the fun of it.</summary>
    Repeat = 1,
}
