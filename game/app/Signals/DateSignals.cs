namespace Kestrune.Signals;

public sealed record ShowPurchaseArDatePopupSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>Run once the date has been paid for.</summary>
    public Action? PurchaseCallback { get; set; }

    /// <summary>Run when the date's scene could not be loaded and the gifts were given back.</summary>
    public Action? RefundCallback { get; set; }
}

public sealed record ShowWaitDatePopupSignal
{
    public ProfileData? ProfileData { get; set; }
}

public sealed record ShowDateUnLockPopupSignal
{
    /// <summary>Opened from the gifts gallery (true) or from a chat (false).</summary>
    public bool IsGiftsAr { get; set; }
}

public sealed record ShowResetArTimerPopupSignal
{
    public ProfileData? ProfileData { get; set; }
    public Action? Callback { get; set; }
}

public sealed record ShowExitVipDatePopupSignal
{
    public Action<bool>? Callback { get; set; }
}

public sealed record ShowARWarningMessageViewPopupSignal
{
    public Action? Callback { get; set; }
}

public sealed record ShowARTutorialLightViewPopupSignal
{
    public Action? Callback { get; set; }
}

public sealed record ShowARTutorialFindCharacterViewPopupSignal
{
    public Action? Callback { get; set; }
}

/// <summary>Within the AR scene: the character stands in the room.</summary>
public sealed record LoadPersonAR;

public sealed record ShowJuiceBarPopupSignal
{
    /// <summary>Without the opening animation, as when coming back from a date.</summary>
    public bool ShowInstant { get; set; }

    /// <summary>The book of the pair to show, if there are two.</summary>
    public string? BookId { get; set; }
}

public sealed record ShowJuiceInfoPopupSignal;

public sealed record ShowJuiceUnlockedPopupSignal;

public sealed record ShowJuiceLevelUpReqPopupSignal
{
    public ProfileData? ProfileDataLeft { get; set; }
    public ProfileData? ProfileDataRight { get; set; }
    public int LevelReq { get; set; }
}
