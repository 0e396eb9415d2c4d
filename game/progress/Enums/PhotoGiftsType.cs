/*
 * Gives each gift its own bit, so one value can hold several; All is 1 + 2 + 4 + 8 + 16 = 31.
 */
namespace Kestrune.Data.Enums;

[Flags]
public enum PhotoGiftsType
{
    GiftFlow = 1,
    GiftSweets = 2,
    GiftLing = 4,
    GiftNecklace = 8,
    GiftCar = 16,
    All = 31,
}
