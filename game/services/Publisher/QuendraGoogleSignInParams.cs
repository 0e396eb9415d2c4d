/*
 * Holds the client id and two choices for the account sign-in, and renders them as indented JSON.
 * ToString serializes what ToDictionary builds, so a key added there also appears in the text.
 */
using System.Text.Json;

namespace Kestrune.Data.Settings;

/// <summary>The settings of the account sign-in.</summary>
public sealed class QuendraGoogleSignInParams(string clientIdentifier) : QuendraExternalSDKSettings
{
    /// <summary>
    /// No string converter is set for enums, so they are written as numbers: the defaults give a
    /// loginType of 0 and a signInOptions of 0.
    /// </summary>
    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true, NewLine = "\n" };

    public enum LoginType
    {
        TOKEN = 0,
        SERVER_AUTH_CODE = 1,
    }

    public enum SignInOptions
    {
        GAMES_SIGN_IN = 0,
        SIGN_IN = 1,
        Credentials = 2,
        AuthorizeClient = 3,
    }

    public string ClientIdentifier => clientIdentifier;

    public LoginType TypeOfLogin { get; init; } = LoginType.TOKEN;

    public SignInOptions OptionsOfSignIn { get; init; } = SignInOptions.GAMES_SIGN_IN;

    public OrderedDictionary<string, object> ToDictionary() =>
        new() { ["clientIdentifier"] = ClientIdentifier, ["loginType"] = TypeOfLogin, ["signInOptions"] = OptionsOfSignIn };

    public override string ToString() => $"{nameof(QuendraGoogleSignInParams)}:\n {JsonSerializer.Serialize(ToDictionary(), Indented)}";
}
