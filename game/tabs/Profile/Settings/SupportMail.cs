using System.Runtime.InteropServices;
using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>Opens the player's mail program with a message to support that names the player and the device.</summary>
public sealed class SupportMail(
    SupportSettings settings, ProgressManager progressManager, AuthenticationController authentication, GameEnvironment environment, IDevice device)
{
    private const string Subject = "Kestrune. Support";

    public bool HasAddress => settings.SupportEmail.Length > 0;

    public void SendEmail()
    {
        var header = Localization.TryGet("loc_support_header", out var text) ? text : "";
        var accountLine = authentication.GetUserId() is { Length: > 0 } accountId ? $"Uid: {accountId}\n" : "";
        var body = $"\n\n\n\nNickname: {progressManager.PlayerName}\nLevel: {progressManager.PlayerLevel}\n{accountLine}"
            + $"SupportUid: {PreferencesManager.UserUid}\nDeviceModel: {RuntimeInformation.RuntimeIdentifier}\n"
            + $"Os: {RuntimeInformation.OSDescription}\nBuild Version: {environment.Version}\n";
        device.OpenLink($"mailto:{settings.SupportEmail}?subject={MyEscapeURL(Subject)}&body={MyEscapeURL(header + body)}");
    }

    /// <summary>Percent-encodes a space as "%20": mail programs do not read "+" as one.</summary>
    private static string MyEscapeURL(string text) => Uri.EscapeDataString(text);
}
