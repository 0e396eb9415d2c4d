namespace Kestrune.Views;

internal enum FaceLook
{
    Clear,

    /// <summary>Rushing past.</summary>
    Streaked,

    /// <summary>Not to be met yet.</summary>
    Veiled,
}
