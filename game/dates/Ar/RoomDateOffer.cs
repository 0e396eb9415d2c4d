namespace Kestrune.Data;

/// <summary>What the player gets when they ask for a character's date in the room at this moment.</summary>
/// <param name="Way">What leads there.</param>
/// <param name="Price">In gifts; the rest of an interrupted date is free.</param>
/// <param name="From">Local time of the next possible visit; the minimum: at once.</param>
public readonly record struct RoomDateOffer(RoomDateWay Way, int Price = 0, DateTime From = default)
{
    /// <summary>The character can be asked, if only after a wait.</summary>
    public bool IsOpen => Way is RoomDateWay.Invitation or RoomDateWay.Return;
}

public enum RoomDateWay
{
    /// <summary>The character isn't ready yet. The story brings them one day, unasked.</summary>
    Visit,

    /// <summary>More chapters have to be read.</summary>
    Chapters,

    /// <summary>A gift gallery has to be filled.</summary>
    Presents,

    Invitation,

    /// <summary>The date has begun and isn't over.</summary>
    Return,
}
