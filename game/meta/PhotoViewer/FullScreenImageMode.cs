/*
 * Selects whether a photo opens blurred for scratching or sharp for viewing.
 */
namespace Kestrune.Data.Enums;

public enum FullScreenImageMode
{
    Scratch = 0,
    View = 1,
}
