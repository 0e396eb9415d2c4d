namespace Kestrune.Data.Settings;

/// <summary>The start-up parameters of the publisher's services.</summary>
public sealed record QuendraServiceParams(string AppId, string AppSecret)
{
    public bool Debug { get; init; }

    public bool TestDevice { get; init; }

    public bool CrashReportEnabled { get; init; }

    public bool LocationTrackingEnabled { get; init; }

    public bool UserAnonymization { get; init; }

    /// <summary>Safe to log: it omits the app id and the secret.</summary>
    public override string ToString() => $"{nameof(QuendraServiceParams)} {new { Debug, TestDevice, CrashReportEnabled, LocationTrackingEnabled, UserAnonymization }}";
}
