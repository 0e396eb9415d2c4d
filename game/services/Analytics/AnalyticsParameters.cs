namespace Kestrune.Data;

/// <summary>Parameter names that several events share, and fixed parameter values. Each event lists its own in <see cref="AnalyticsKeys"/>.</summary>
public static class AnalyticsParameters
{
    /// <summary>A placeholder for the sender's numbered parameters: "p1", "p2" and so on.</summary>
    public const string Numbered = "p...";

    public const string EventId = "event_id";

    // The session block.
    public const string DaysSinceInstall = "days_since_install";
    public const string SessionNumber = "session_number";
    public const string MinutesInGame = "minutes_in_game";

    // The book block.
    public const string Person = "person";
    public const string PersonLevel = "personlvl";
    public const string PhotosNumber = "photos_number";
    public const string LastMessageId = "last_message_id";
    public const string LastChosenPhotoId = "last_chosen_photo_id";

    // Values.
    public const string Dollars = "USD";
    public const string HotPhoto = "photo_hot";
    public const string NormalPhoto = "photo_normal";
    public const string BuyPack = "buy_pack";
    public const string CloseButton = "close_button";
}
