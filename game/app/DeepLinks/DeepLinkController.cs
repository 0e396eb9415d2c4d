namespace Kestrune.Controllers;

/// <summary>Leads from a link that names a character to the chat with them, or to their card when there is no match yet.</summary>
public sealed class DeepLinkController(
    ProgressManager progressManager,
    GameSceneManager sceneManager,
    PopupManager popupManager,
    SignalBus signalBus,
    IFrames frames,
    GameEnvironment environment) : IInitializable
{
    private const string PersonParameter = "person";
    private const string ProfileNameStart = "loc_profile_name_";
    private const double MomentInTheMenu = 0.5;

    private bool _isOpeningChat;

    public void Initialize() => CheckDeepLinks();

    /// <summary>The link that the game was started with.</summary>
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

    /// <summary>A link that somebody has followed while the game runs.</summary>
    public void OnDynamicLinkReceived(string link)
    {
        Log.Info("OnDynamicLinkReceived!");
        if (link.Length > 0)
            OnDeepLinkActivated(link);
        else
            Log.Error("OnDynamicLinkReceived::deepLinkEmpty");
    }

    /// <summary>Waits until the player is in the menu and nothing lies over it.</summary>
    public void OnDeepLinkActivated(string link)
    {
        Log.Info("OnDeepLinkActivated!");
        if (GetPersonName(link) is { } person)
            frames.Run(() => Open(ProfileNameStart + person));
        else
            Log.Warning($"A link names nobody: {link}");
    }

    /// <summary>None when the text is no link or names nobody.</summary>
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
            // The same parameter twice: nobody can say which one is meant.
            return null;
        }
    }

    private async Task Open(string profileName)
    {
        // Before that nobody knows the characters or the matches.
        if (!await frames.Until(() => progressManager.Initialized))
            return;

        if (progressManager.GetProfileCard(profileName) is not { } profile)
        {
            Log.Warning($"A link names somebody unknown: {profileName}");
            return;
        }

        await frames.Until(() => sceneManager.GetCurrentScene() == GameScenes.Menu);
        await frames.Delay(MomentInTheMenu);

        // A spin, a popup or another link may have led into a chat meanwhile: its book must stay the open one.
        await popupManager.WaitForTurn(() => sceneManager.GetCurrentScene() == GameScenes.Menu && !_isOpeningChat);

        if (progressManager.IsMatched(profile))
        {
            await OpenChat(profile);
            return;
        }

        Log.Info("no Match");
        signalBus.Fire(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = profile, GameScene = GameScenes.Menu });
    }

    private async Task OpenChat(ProfileData profile)
    {
        _isOpeningChat = true;
        try
        {
            if (await progressManager.PrepareBookProgressForGame(profile))
                await sceneManager.LoadScene(GameScenes.Chat);
        }
        finally
        {
            _isOpeningChat = false;
        }
    }
}
