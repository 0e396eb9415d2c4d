namespace Kestrune.Data.Enums;

/// <summary>How the local stand-in for the adverts behaves. All but Ready simulate failures.</summary>
public enum AdvertMode
{
    Ready,

    /// <summary>No advert is available.</summary>
    None,

    /// <summary>The advert fails while it opens.</summary>
    Fails,

    /// <summary>The player closes it before its end.</summary>
    ClosedEarly,
}
