namespace Kestrune.Manager;

/// <summary>The system's notices, which reach players while the game is closed.</summary>
public interface INotificationCenter
{
    /// <summary>Shown when its time has come, unless it is taken back before.</summary>
    void Add(Reminder reminder);

    void RemoveAllPending();
}
