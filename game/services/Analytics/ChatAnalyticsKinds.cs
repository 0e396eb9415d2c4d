namespace Kestrune.Data.Enums;

public enum ChatEventType
{
    open = 0,
    close = 1,
    choise = 2,
    message = 3,
}

/// <summary>Where an answer was given.</summary>
public enum AnalyticsChapterType
{
    chat = 0,
    date = 1,
    date_ar = 2,
}

/// <summary>Where a gallery was opened from.</summary>
public enum GalleryOpenSource
{
    glry_settings_tab = 0,
    glry_chat = 1,
    glry_messages_tab = 2,
    glry_profile_info = 3,
}
