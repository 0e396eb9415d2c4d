namespace Kestrune.Data.Settings;

/// <summary>The settings of a third-party service that the publisher's services start. They hold keys, so log only their type.</summary>
public abstract class QuendraExternalSDKSettings;
