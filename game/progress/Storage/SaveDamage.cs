namespace Kestrune.Manager;

/// <summary>What loading has found, from harmless to worst.</summary>
public enum SaveDamage
{
    None,

    /// <summary>A save was damaged or missing, and its spare copy took its place.</summary>
    Restored,

    /// <summary>A save and its spare copy were both unusable.</summary>
    Lost,
}
