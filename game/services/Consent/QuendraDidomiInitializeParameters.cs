namespace Kestrune.Data.Settings;

/// <summary>By what the consent platform knows the game and its notice, and in which language it is to ask.</summary>
public sealed record QuendraDidomiInitializeParameters(string ApiKey, string LanguageCode, string NoticeId)
{
    /// <summary>Fit for the log: without the keys.</summary>
    public override string ToString() => $"{nameof(QuendraDidomiInitializeParameters)} ({LanguageCode})";
}
