/*
 * Adds one label per log line, coloured by level; LogViewer calls ShowLines right after opening
 * the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>The latest lines of the log, newest first.</summary>
public sealed class LogViewPopup : TextPageViewPopup
{
    public LogViewPopup() => SetTitle(Localization.Get("loc_log_title"));

    public void ShowLines(IEnumerable<(LogLevel Level, string Text)> lines)
    {
        // Labels are added below those already there, so a second call would not replace the first
        // list.
        foreach (var (level, text) in lines.Reverse())
        {
            var color = level switch { LogLevel.Error => Colors.Red, LogLevel.Warning => Colors.GoldText, _ => Colors.InkSoft };
            Content.Add(new Label { PlainText = text, Style = TextStyle.Tiny.In(color), Width = Length.Fill });
        }
    }
}
