namespace Kestrune.Manager;

/// <summary>Knows under which id the publisher's services report about the player. The stand-in keeps nothing but the reports.</summary>
public sealed class QuendraUsers(AnalyticsLog reports)
{
    /// <summary>Empty when nobody plays.</summary>
    public string UserId { get; private set; } = "";

    public string GenerateUserId() => Guid.NewGuid().ToString("N");

    public void SetUserId(string userId) => UserId = userId;

    /// <summary>The services forget the player and everything that they were told.</summary>
    public void LogoutCurrentUser()
    {
        UserId = "";
        reports.Clear();
    }
}
