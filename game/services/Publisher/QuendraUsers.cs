namespace Kestrune.Manager;

/// <summary>Holds the user id under which the publisher's services report.</summary>
public sealed class QuendraUsers(AnalyticsLog reports)
{
    /// <summary>Empty until the progress has loaded, and after a logout.</summary>
    public string UserId { get; private set; } = "";

    public string GenerateUserId() => Guid.NewGuid().ToString("N");

    public void SetUserId(string userId) => UserId = userId;

    /// <summary>Forgets the user id and deletes the analytics log.</summary>
    public void LogoutCurrentUser()
    {
        UserId = "";
        reports.Clear();
    }
}
