namespace Kestrune.Data.Settings;

/// <summary>The set-up parameters of the consent platform.</summary>
public sealed record QuendraDidomiInitializeParameters(
    string ApiKey,
    string? LocalConfigurationPath,
    string? RemoteConfigurationUrl,
    string? ProviderId,
    bool DisableDidomiRemoteConfig,
    string LanguageCode,
    string NoticeId,
    string? TvNoticeId,
    bool AndroidTvEnabled)
{
    /// <summary>Safe to log: it omits the keys.</summary>
    public override string ToString() => $"{nameof(QuendraDidomiInitializeParameters)} ({LanguageCode})";
}
