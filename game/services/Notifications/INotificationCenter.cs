namespace Kestrune.Manager;

/// <summary>The system's notices, which reach players while the game is closed.</summary>
public interface INotificationCenter
{
    /// <summary>The system shows them, and nobody has switched them off.</summary>
    bool IsNotificationsEnabled { get; }

    void EnableNotifications();

    /// <summary>Takes back what is waiting. Nothing more is accepted until they are enabled again.</summary>
    void DisableNotifications();

    /// <summary>Shown when its time has come, unless it is taken back before.</summary>
    void Add(Reminder reminder);

    void RemoveAllPending();
}
