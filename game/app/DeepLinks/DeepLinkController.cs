using Kestrune.Compiler;

namespace Kestrune.Controllers;

/// <summary>Handles deep links to a character: opens the chat, or the profile card if there is no match yet.</summary>
public sealed class DeepLinkController(
    ProgressManager progressManager,
    GameSceneManager sceneManager,
    ChatOpener chatOpener,
    PopupManager popupManager,
    SignalBus signalBus,
    IFrames frames,
    GameEnvironment environment) : IInitializable
{
    private const string PersonParameter = "person";
    private const string ProfileNameStart = "loc_profile_name_";
    private const double MenuDelaySeconds = 0.5;

    public void Initialize() => CheckDeepLinks();

    /// <summary>Handles the link passed at start-up.</summary>
    public void CheckDeepLinks()
    {
        var link = environment.StartLink;
        if (link.Length == 0)
        {
            Log.Info("No Start Deep Link");
        }
        else if (!Uri.IsWellFormedUriString(link, UriKind.RelativeOrAbsolute))
        {
            Log.Warning($"Start Deep Link malformed: {link}");
        }
        else
        {
            Log.Info($"Start Deep Link: {link}");
            OnDeepLinkActivated(link);
        }
    }

    /// <summary>Handles a link that arrives while the game is running.</summary>
    public void OnDynamicLinkReceived(string link)
    {
        Log.Info("OnDynamicLinkReceived!");
        if (link.Length > 0)
            OnDeepLinkActivated(link);
        else
            Log.Error("OnDynamicLinkReceived::deepLinkEmpty");
    }

    /// <summary>Opens the link once the menu is current and no popup is open.</summary>
    public void OnDeepLinkActivated(string link)
    {
        Log.Info("OnDeepLinkActivated!");
        if (GetPersonName(link) is { } person)
            frames.Run(() => Open(ProfileNameStart + person));
        else
            Log.Warning($"A link has no person: {link}");
    }

    /// <summary>The "person" query parameter, or null if the link is invalid or has none.</summary>
    public static string? GetPersonName(string link)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var uri))
            return null;

        try
        {
            return uri.ParseQueryString().GetValueOrDefault(PersonParameter);
        }
        catch (ArgumentException)
        {
            // A duplicate query parameter is ambiguous.
            return null;
        }
    }

    private async Task Open(string profileName)
    {
        // Profiles and matches are only available after progress has loaded.
        if (!await frames.Until(() => progressManager.Initialized))
            return;

        if (progressManager.GetProfileCard(profileName) is not { } profile)
        {
            Log.Warning($"A link names an unknown profile: {profileName}");
            return;
        }

        // Not between two steps of a new player's tutorial.
        await frames.Until(() => sceneManager.GetCurrentScene() == GameScenes.Menu && progressManager.FirstTutorialFinished);
        await frames.Delay(MenuDelaySeconds);

        // Check again: a spin, a popup or another link may have opened a chat, whose current book must not change.
        await popupManager.WaitForTurn(() => sceneManager.GetCurrentScene() == GameScenes.Menu);

        profile = ChooseCard(profile);
        if (progressManager.IsMatched(profile))
        {
            await chatOpener.OpenChat(profile);
            return;
        }

        Log.Info("no Match");
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });
    }

    /// <summary>A character has a card for each audience: the player's match if there is one, or else the card that the player can be dealt.</summary>
    private ProfileData ChooseCard(ProfileData profile)
    {
        var cards = new[] { profile, progressManager.GetProfileCard(profile.ProfileName + BookCompiler.OtherAudienceSuffix) }.OfType<ProfileData>().ToList();
        return cards.Find(progressManager.IsMatched) ?? StoryPool.Suiting(progressManager.PlayerProgressData, cards).FirstOrDefault() ?? profile;
    }
}
