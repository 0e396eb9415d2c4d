namespace Kestrune.Manager;

public sealed class AnalyticsManager
{
    public static void PopupShow(string popupName)
    {
    }

    public static void PopupClose(string popupName)
    {
    }
}
