namespace Kestrune.Data.Consent;

/// <summary>The base of the consent platform's event records.</summary>
public abstract class Event : EventArgs;

/// <summary>The platform is set up, and the player's stored choice can be read.</summary>
public sealed class ReadyEvent : Event;

public sealed class ConsentChangedEvent : Event;

public sealed class ShowNoticeEvent : Event;

/// <summary>The notice has closed, answered or not.</summary>
public sealed class HideNoticeEvent : Event;

public sealed class ShowPreferencesEvent : Event;

public sealed class HidePreferencesEvent : Event;

public sealed class ErrorEvent(string? errorMessage, ErrorType errorType) : Event
{
    public string ErrorMessage => errorMessage ?? "";

    public ErrorType ErrorType => errorType;
}

public enum ErrorType
{
    /// <summary>The type is missing or unknown.</summary>
    NullProperty = 0,
    InitializationError = 1,
    WebSdkError = 2,
    ConfigFileError = 3,
    InvalidApiKey = 4,
    ErrorLoadingUiResource = 5,
}
