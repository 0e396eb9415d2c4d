/*
 * Keeps the accepted reminders in a list and writes the whole list out after each change. The list
 * starts empty and is not filled from the file.
 */
using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>Stands in for the system's notices: a file of the data folder holds what would be shown, and when.</summary>
public sealed class LocalNotificationCenter(GameEnvironment environment, FileWriter writer, IPermissions permissions) : INotificationCenter
{
    public const string FileName = "notifications.json";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly List<Reminder> _pending = [];
    private bool _isDisabled;

    public bool IsNotificationsEnabled => !_isDisabled && permissions.IsGranted(Permission.Notifications);

    public void EnableNotifications() => _isDisabled = false;

    public void DisableNotifications()
    {
        _isDisabled = true;
        RemoveAllPending();
    }

    public void Add(Reminder reminder)
    {
        // While notices are disabled or permission is missing, a reminder is dropped silently, not
        // kept for later.
        if (!IsNotificationsEnabled)
            return;

        _pending.Add(reminder);
        Save();
    }

    public void RemoveAllPending()
    {
        _pending.Clear();
        Save();
    }

    private void Save()
    {
        // The copy fixes the content now, so later changes to the list cannot affect it whenever
        // the writer runs the delegate.
        var pending = _pending.ToArray();
        writer.Write(Path.Combine(environment.DataFolder, FileName), () => JsonSerializer.SerializeToUtf8Bytes(pending, Readable));
    }
}
