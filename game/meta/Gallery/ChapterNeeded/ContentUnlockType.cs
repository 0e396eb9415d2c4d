/*
 * Selects which chapter lock SympathyRequiredPopupController explains, and with which text.
 */
namespace Kestrune.Data.Enums;

public enum ContentUnlockType
{
    PhotoUnlock = 0,
    VipDateArUnlock = 1,
    GiftsPhotoUnlock = 2,
}
