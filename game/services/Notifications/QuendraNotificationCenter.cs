using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// The system's notices, which reach players while the game is closed. The stand-in keeps what would be shown, and when, in a
/// file of the data folder.
/// </summary>
public sealed class QuendraNotificationCenter(GameEnvironment environment, FileWriter writer, IPermissions permissions)
{
    public const string FileName = "notifications.json";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly List<QuendraNotification> _pending = [];
    private bool _isDisabled;

    /// <summary>The system shows them, and nobody has switched them off.</summary>
    public bool IsNotificationsEnabled => !_isDisabled && permissions.IsGranted(Permission.Notifications);

    public void EnableQuendraNotifications() => _isDisabled = false;

    /// <summary>Takes back what is waiting. Nothing more is accepted until they are enabled again.</summary>
    public void DisableQuendraNotifications()
    {
        _isDisabled = true;
        RemoveAllPendingNotifications();
    }

    /// <summary>Shown when its time has come, unless it is taken back before.</summary>
    public void Add(QuendraNotification notification)
    {
        if (!IsNotificationsEnabled)
            return;

        _pending.Add(notification);
        Save();
    }

    public void RemoveAllPendingNotifications()
    {
        _pending.Clear();
        Save();
    }

    private void Save()
    {
        var pending = _pending.ToArray();
        writer.Write(Path.Combine(environment.DataFolder, FileName), () => JsonSerializer.SerializeToUtf8Bytes(pending, Readable));
    }
}
