namespace Kestrune;

/// <summary>The command line is wrong. The message is written for the person who typed it.</summary>
public sealed class UsageException(string message) : Exception(message);
