/*
 * Numbers each kind of message explicitly, so inserting or reordering members does not shift the
 * other values.
 */
namespace Kestrune.Data.Enums;

public enum InfoMessageType
{
    ArCoreNotAvailable = 0,
    ArBeAware = 1,
    NoInternet = 2,
    NoAds = 3,
    NotificationPermissionInfo = 4,
    BadConnection = 5,
    WaitUpdate = 6,
    NoEnoughtPhotoGifts = 7,
    DeleteUserData = 8,
    CannotSave = 9,
    SaveRestored = 10,
    SaveLost = 11,
    DiskFull = 12,
    ReadOnly = 13,
    NoCloudCopy = 20,
}
