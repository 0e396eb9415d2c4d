/*
 * Carries whole-number settings with no logic of its own; a value missing from the data stays 0.
 */
namespace Kestrune.Data.Settings;

/// <summary>Dates in the player's room.</summary>
public sealed class VipParams
{
    public int VipNextArDateDelayHours { get; set; }

    public int ResetArTimerGiftsPrice { get; set; }

    public int ARShowTutorialLightWarningSec { get; set; }

    public int SkipChapterBasePrice { get; set; }

    public int SkipChapterAdditionalPrice { get; set; }
}
