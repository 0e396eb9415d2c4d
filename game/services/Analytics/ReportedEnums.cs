namespace Kestrune.Data.Enums;

// Member names are sent to analytics as they are: keep their spelling.

/// <summary>Where an answer was paid for.</summary>
public enum AnalyticsChapterType
{
    chat = 0,
    date = 1,
    date_ar = 2,
}

/// <summary>From where a character's gallery was opened.</summary>
public enum GalleryOpenSource
{
    glry_settings_tab = 0,
    glry_chat = 1,
    glry_messages_tab = 2,
    glry_profile_info = 3,
}

public enum MatchActionType
{
    Like = 0,
    Dislike = 1,
}

/// <summary>The buttons of the profile tab.</summary>
public enum ProfileActions
{
    setting_button = 0,
    trophies_button = 1,
    list_characters_button = 2,
    edit_nickname_button = 3,
}

public enum ChatEventType
{
    open = 0,
    close = 1,
    choise = 2,
    message = 3,
}

public enum BqCustomEvents
{
    totem_open = 0,
}
