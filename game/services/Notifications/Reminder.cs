/*
 * Holds a reminder's two texts and the moment it fires, offset included.
 */
namespace Kestrune.Data;

public sealed record Reminder(string Title, string Body, DateTimeOffset FireTime);
