namespace Kestrune.Data.Enums;

/// <summary>The look of an answer button.</summary>
public enum InputButtonState
{
    Disabled = 0,
    Free = 1,
    PaidCoins = 2,
    PaidGifts = 3,
}
