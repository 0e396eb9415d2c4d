namespace Kestrune.Views;

/// <summary>System dialogs are plain grey and blue, so that they do not look like part of the game.</summary>
internal static class PermissionLook
{
    public static readonly SKColor Page = new(0xF1, 0xF3, 0xF8);
    public static readonly SKColor Text = new(0x1F, 0x24, 0x30);
    public static readonly SKColor Accent = new(0x24, 0x56, 0xB8);
    public static readonly SKColor AccentTint = new(0xDD, 0xE7, 0xFB);

    public static string IconOf(Permission permission) => permission switch
    {
        Permission.Camera => Icons.Camera,
        Permission.Notifications => Icons.Bell,
        Permission.Storage => Icons.Download,
        _ => Icons.Language,
    };
}
