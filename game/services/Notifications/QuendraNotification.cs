namespace Kestrune.Data;

/// <summary>A local notification: what to show, and when.</summary>
public sealed class QuendraNotification
{
    public int Identifier { get; init; }

    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    public QuendraNotificationTrigger? Trigger { get; set; }

    /// <summary>Handed back to the listener when the notification arrives.</summary>
    public Dictionary<string, bool>? DeveloperPayload { get; set; }

    public static QuendraNotification Create(int identifier) => new() { Identifier = identifier };
}
