namespace Kestrune.Views;

internal enum FaceLook
{
    Clear,

    /// <summary>Blurred sideways, while the strip runs fast.</summary>
    Streaked,

    /// <summary>Blurred, while the deck is empty.</summary>
    Veiled,
}
