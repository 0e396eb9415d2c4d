namespace Kestrune.Manager;

/// <summary>Reminds players of the game while it is closed.</summary>
public sealed class NotificationManager
{
    /// <summary>False until the game can reach the system's notices: nobody is promised one that will not come.</summary>
    public bool CanRemind => false;

    /// <param name="allow">The game has a reason by now to send some.</param>
    public void Initialize(bool allow)
    {
        if (allow)
            PreferencesManager.IsNotificationsAllowed = true;
    }
}
