using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>The hidden log console. Any player can open it, so it only displays lines and takes no commands.</summary>
public sealed class LogViewer(GameLog gameLog, PopupManager popupManager, SupportSettings settings)
{
    public bool IsAccessCode(string text) => text.Length > 0 && text.Equals(settings.ConsoleAccessCode, StringComparison.OrdinalIgnoreCase);

    public void Open()
    {
        if (!popupManager.Contains<LogViewPopup>())
            popupManager.OpenWindow<LogViewPopup>()?.ShowLines(gameLog.RecentLines);
    }
}
