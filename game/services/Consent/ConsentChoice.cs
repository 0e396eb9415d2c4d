namespace Kestrune.Data;

/// <summary>What a player allows.</summary>
/// <param name="Reports">The game may tell how it is played.</param>
/// <param name="Advertising">It may show videos that pay, and offers.</param>
/// <param name="PersonalizedAdvertising">These may be picked by what is known of the player.</param>
public sealed record ConsentChoice(bool Reports, bool Advertising, bool PersonalizedAdvertising)
{
    public static readonly ConsentChoice All = new(true, true, true);
    public static readonly ConsentChoice None = new(false, false, false);
}
