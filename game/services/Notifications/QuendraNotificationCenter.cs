using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>
/// The stand-in for the system's local notifications. It keeps the schedule in a file of the data folder, and hands those that fall
/// due while the game is minimised to the desktop's notification service.
/// </summary>
public sealed class QuendraNotificationCenter(GameEnvironment environment, FileWriter writer, IPermissions permissions, IDevice device, IClock clock) : ITickable
{
    public const string FileName = "notifications.json";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly List<QuendraNotification> _pending = [];
    private QuendraNotificationsType _enabled = QuendraNotificationsType.All;

    public IQuendraNotificationListener? Delegate { get; set; }

    /// <summary>The permission is granted, and the game has not disabled them.</summary>
    public bool IsNotificationsEnabled => _enabled.HasFlag(QuendraNotificationsType.Local) && permissions.IsGranted(Permission.Notifications);

    public void EnableQuendraNotifications(QuendraNotificationsType type) => _enabled |= type;

    /// <summary>Disabling local notifications also removes the pending ones.</summary>
    public void DisableQuendraNotifications(QuendraNotificationsType type)
    {
        _enabled &= ~type;
        if (type.HasFlag(QuendraNotificationsType.Local))
            RemoveAllPendingNotifications();
    }

    /// <summary>Schedules a notification. Ignored while notifications are disabled.</summary>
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

    public void Tick()
    {
        while (_pending.Count > 0 && _pending.Find(IsDue) is { } due)
        {
            _pending.Remove(due);
            Save();
            device.ShowNotification(due.Title, due.Body);
            Delegate?.OnNotificationReceive(due);
        }
    }

    /// <summary>A time that was already past when it was scheduled never fires; otherwise it would appear as soon as the window is minimised.</summary>
    private bool IsDue(QuendraNotification notification) => notification.Trigger is { TimeInterval: >= 0 } trigger && trigger.FireDate <= clock.Utc();

    private void Save()
    {
        var pending = _pending.ToArray();
        writer.Write(Path.Combine(environment.DataFolder, FileName), () => JsonSerializer.SerializeToUtf8Bytes(pending, Readable));
    }
}
