using Kestrune.Controllers;

namespace Kestrune.Tests.Progress;

/// <summary>A player with one account who plays on several devices in turn.</summary>
internal sealed class Player : IDisposable
{
    public const string Password = "under the clock tower";

    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-player-").FullName;

    public string CloudFolder => Path.Combine(_folder, "cloud");

    /// <summary>The player's save files in the cloud folder.</summary>
    public IEnumerable<string> CloudSaves =>
        new[] { "database", "files" }.Select(part => Path.Combine(CloudFolder, part)).Where(Directory.Exists)
            .SelectMany(static part => Directory.GetFiles(part, "*", SearchOption.AllDirectories));

    public string FolderOf(string device) => Path.Combine(_folder, device);

    /// <summary>Starts the game on this device and enters the menu.</summary>
    public GameDriver Start(string device)
    {
        var game = GameDriver.Start(new() { DataFolder = FolderOf(device), CloudFolder = CloudFolder });
        GoToMenu(game);
        return game;
    }

    public static void GoToMenu(GameDriver game)
    {
        var scenes = game.Get<GameSceneManager>();
        scenes.LoadSceneEvent += () => scenes.AddSceneController(new MenuController());

        // The notice of a damaged save comes as soon as the progress has been loaded.
        game.Advance(seconds: 0.2);
        if (game.Popups.Contains("InfoMessageViewPopup"))
            game.Tap("Got it");

        if (!PreferencesManager.GdprAccepted)
        {
            game.Tap("Agree and continue");

            // Skip the first session's tutorial.
            game.Get<ProgressManager>().SetFirstTutorialFinished();
            game.PutOffDailyReward();
            if (!game.Get<AuthenticationController>().IsLogin)
                game.Tap("Play");
        }

        game.Advance(seconds: 5);
        Assert.Equal("Menu", game.Scene);
    }

    /// <summary>Starts a device, registers an account and uploads its progress.</summary>
    public GameDriver StartWithAccount(string device, int coins)
    {
        var game = Start(device);
        CoinsOf(game) = coins;
        SignIn(game, isNew: true);
        return game;
    }

    /// <summary>Opens the account dialog, fills it in and waits for what follows.</summary>
    public static void SignIn(GameDriver game, bool isNew = false, string password = Password)
    {
        game.Get<AuthenticationController>().Login();
        FillInAccount(game, isNew, password);
    }

    public static void FillInAccount(GameDriver game, bool isNew = false, string password = Password)
    {
        game.Tap("Name");
        game.Type("Robin");
        game.Tap("Password");
        game.Type(password);
        game.Tap(isNew ? "I'm new here" : "Sign in");
        game.Advance(seconds: 3);
    }

    public static void UseEveryReasonToUpload(GameDriver game)
    {
        game.Sleep(TimeSpan.FromHours(1));
        game.Get<SignalBus>().Fire<OpenSettingsTab>();
        game.Get<SignalBus>().Fire(new UpdateLeague { SaveBotsOnServer = true });
        game.Pause();
        game.Resume();
        game.Advance(seconds: 1);
    }

    public static ref int CoinsOf(GameDriver game) => ref game.Get<ProgressManager>().PlayerProgressData.Coins;

    /// <summary>The coins in the cloud save.</summary>
    public int CoinsInTheCloud()
    {
        var save = Assert.Single(Directory.GetFiles(Path.Combine(CloudFolder, "database")));
        return new CloudDocument(new Clock(TimeProvider.System)).Read(File.ReadAllText(save))!.m_playerProgressData!.Coins;
    }

    /// <summary>Damages a save together with its spare copy.</summary>
    public static void Ruin(string path)
    {
        File.WriteAllText(path, "damaged");
        File.WriteAllText(path + SaveFiles.SpareSuffix, "damaged");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>A stub controller that reports the menu as the current scene.</summary>
    private sealed class MenuController : ISceneController
    {
        public GameScenes SceneType => GameScenes.Menu;

        public void OnBackPressed()
        {
        }
    }
}
