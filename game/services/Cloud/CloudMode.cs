namespace Kestrune.Data.Enums;

/// <summary>How an outside service behaves. Everything but the first is for tests and for trying things out.</summary>
public enum CloudMode
{
    Works,

    /// <summary>Answers that it could not do it.</summary>
    Fails,

    /// <summary>Never answers.</summary>
    Silent,
}
