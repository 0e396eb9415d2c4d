namespace Kestrune.Data;

/// <summary>The state of this device's sign-in at the account service.</summary>
/// <param name="IsExpired">The service no longer accepts the sign-in, as after the account was deleted on another device.</param>
public sealed record AccessToken(bool IsExpired);
