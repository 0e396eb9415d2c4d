namespace Kestrune.Data.Enums;

/// <summary>How the local stand-in for the adverts behaves. Everything but the first is for tests and for trying things out.</summary>
public enum AdvertMode
{
    Ready,

    /// <summary>There is none to show.</summary>
    None,

    /// <summary>It breaks off while it opens.</summary>
    Fails,

    /// <summary>The player closes it before its end.</summary>
    ClosedEarly,
}
