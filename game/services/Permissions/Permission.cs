/*
 * Names double as preference keys in LocalPermissions: renaming a member orphans its stored
 * answer.
 */
namespace Kestrune.Data.Enums;

public enum Permission
{
    Camera,
    Notifications,
    Storage,
    Location,
}
