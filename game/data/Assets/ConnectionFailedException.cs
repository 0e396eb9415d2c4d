namespace Kestrune.Data;

/// <summary>The content server cannot be reached because the device is offline. That is a normal state, not an error.</summary>
public sealed class ConnectionFailedException() : IOException("The device is offline.");
