namespace Kestrune.Data;

/// <summary>What the system is to show the player, and when.</summary>
public sealed record QuendraNotification(string Title, string Body, DateTimeOffset FireTime);
