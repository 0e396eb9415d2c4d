using System.ComponentModel;
using System.Diagnostics;

namespace Kestrune;

/// <summary>
/// The desktop's notification service: the session bus on Linux, Notification Center on macOS. Texts are passed to the system's
/// client program as separate arguments, never through a shell or as part of a script.
/// </summary>
public static class DesktopNotifications
{
    private const string MacClient = "/usr/bin/osascript";
    private const string BusClient = "/usr/bin/gdbus";

    public static bool IsAvailable => OperatingSystem.IsMacOS() ? File.Exists(MacClient) : File.Exists(BusClient) && HasSessionBus;

    private static bool HasSessionBus =>
        Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 }
        || (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && Path.Exists(Path.Combine(folder, "bus")));

    /// <summary>Does not wait for the service. Does nothing where there is none.</summary>
    public static void Show(string title, string body)
    {
        if (!IsAvailable)
            return;

        var command = OperatingSystem.IsMacOS() ? MacCommand(title, body) : BusCommand(title, body);
        command.RedirectStandardOutput = true;
        _ = Run(command);
    }

    public static ProcessStartInfo BusCommand(string title, string body) => new(BusClient,
    [
        "call", "--session", "--dest", "org.freedesktop.Notifications", "--object-path", "/org/freedesktop/Notifications",
        "--method", "org.freedesktop.Notifications.Notify",
        Quote("Kestrune"), "uint32 0", Quote(""), Quote(title), Quote(EscapeMarkup(body)), "@as []", "@a{sv} {}", "int32 -1",
    ]);

    private static ProcessStartInfo MacCommand(string title, string body) => new(MacClient,
        ["-e", "on run argv", "-e", "display notification (item 2 of argv) with title (item 1 of argv)", "-e", "end run", "--", title, body]);

    /// <summary>The client parses each argument as a typed value; this makes a text a string literal.</summary>
    private static string Quote(string text) => $"\"{text.Replace(@"\", @"\\").Replace("\"", "\\\"")}\"";

    /// <summary>Notification services read the body as markup.</summary>
    private static string EscapeMarkup(string text) => text.Replace("&", "&amp;").Replace("<", "&lt;").Replace(">", "&gt;");

    private static async Task Run(ProcessStartInfo command)
    {
        try
        {
            using var client = Process.Start(command)!;
            await client.WaitForExitAsync();
            if (client.ExitCode != 0)
                Log.Warning("The desktop's notification service did not take a reminder.");
        }
        catch (Win32Exception error)
        {
            Log.Warning($"A reminder could not be shown: {error.Message}");
        }
    }
}
