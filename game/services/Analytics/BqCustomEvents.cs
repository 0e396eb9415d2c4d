/*
 * Defines one event name, totem_open, with the fixed value 0.
 */
namespace Kestrune.Data.Enums;

public enum BqCustomEvents
{
    totem_open = 0,
}
