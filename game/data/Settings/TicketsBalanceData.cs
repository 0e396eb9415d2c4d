namespace Kestrune.Data.Settings;

/// <summary>Ticket rewards and ticket prices.</summary>
public sealed class TicketsBalanceData
{
    public int MaxTicketsCount { get; set; }

    public int PhotoTicketsPrice { get; set; }

    public int PurchasePhotoTicketsLimit { get; set; }

    public int SympathyRewardChapterEnd { get; set; }

    public int SympathyRewardChat { get; set; }

    /// <summary>Tickets of the matched character.</summary>
    public int MatchRewardMain { get; set; }

    /// <summary>Tickets of another character, given with the match.</summary>
    public int MatchRewardOther { get; set; }
}
