/*
 * Holds the layout constants that the views share, so that related parts stay aligned.
 */
namespace Kestrune;

/// <summary>Standard sizes and corner radii. Spacing uses the steps 4, 8, 12, 16, 24 and 32.</summary>
public static class Sizes
{
    public const float PageMargin = 16;
    public const float PopupMargin = 24;
    public const float PopupWidth = 327;

    public const float SmallCorner = 12;
    public const float CardCorner = 20;
    public const float PopupCorner = 28;
    public const float BubbleTailCorner = 6;

    public const float TopBar = 48;
    public const float Header = 44;
    public const float HeaderTop = 12;
    /// <summary>
    /// TabButton starts its label at 43 with a 16 line, so the content ends at 59 of these 68.
    /// </summary>
    public const float TabBar = 68;
    public const float ChatHeader = 104;
    public const float ChatPanel = 187;
    public const float BubbleMaxWidth = 264;

    public const float Icon = 24;
    /// <summary>
    /// Fits inside TopBar, leaving (48 - 44) / 2 = 2 above and below the back button.
    /// </summary>
    public const float Touch = 44;
    public const float RowAvatar = 60;
    public const float ChatAvatar = 32;
}
