namespace Kestrune.Manager;

public interface IQuendraNotificationListener
{
    /// <summary>Called on the game thread when a notification falls due while the game is running.</summary>
    void OnNotificationReceive(QuendraNotification notification);
}
