using Kestrune.Controllers;
using Kestrune.Tests.Minigames;

namespace Kestrune.Tests.Progress;

/// <summary>
/// A device in a <see cref="DeviceHistory"/>. Its player taps what is there and does not mind if something comes in between: another device's progress, the
/// question which save to keep, or the end of the game.
/// </summary>
internal sealed class HistoryDevice(string name, DeviceHistory history)
{
    private const double GlanceSeconds = 0.25;
    private const int PatienceGlances = 12;
    private const string WhichSave = "ShowIsNeedLoadDataViewPopup";

    /// <summary>The game looks at the cloud once a minute. If it finds something before nobody has been there for a minute, it waits for that, too.</summary>
    private const double SecondsToTakeOver = 130;

    private static readonly TimeSpan LongestRest = TimeSpan.FromMinutes(10);

    private static readonly string[] PopupAnswers = ["Collect", "Take reward", "Box", "Count me in", "Got it", "Thank you", "Close"];

    private GameDriver? _game;
    private SlowCloud? _slowCloud;

    /// <summary>The player has just chosen the account's save, which may lack something that this one holds.</summary>
    private bool _givesUpOwn;

    /// <summary>The game is killed after this many glances.</summary>
    private int? _glancesLeft;

    public string Name => name;

    /// <summary>What the device holds, as far as it was played. Also while it is closed.</summary>
    public List<Deed> Held { get; private set; } = [];

    public bool IsOpen => _game is not null;

    public bool IsMinimised { get; private set; }

    /// <summary>The question which save to keep is open.</summary>
    public bool IsAsked { get; private set; }

    public bool IsCloudSlow => _slowCloud is not null;

    public bool IsSignedIn => Game.Get<AuthenticationController>().IsLogin;

    public DateTimeOffset Now => _game?.Get<IClock>().Now ?? history.Now;

    /// <summary>Whether the game can learn from the cloud what the other devices did.</summary>
    public bool IsInTouch => IsOpen && !IsMinimised && !IsCloudSlow && Game.Online && Cloud is { Database: CloudMode.Works, BackEnd: CloudMode.Works } && IsSignedIn;

    public CloudSettings Cloud => Game.Get<CloudSettings>();

    public bool Online
    {
        get => Game.Online;
        set => Game.Online = value;
    }

    private GameDriver Game => _game ?? throw new InvalidOperationException($"The {name} is closed.");

    public void Open(GameOptions options, bool isCloudSlow = false)
    {
        _game = GameDriver.Start(options);
        Deed.MarkIn(_game, what => history.Ledger.Add(this, what));
        if (isCloudSlow)
            SlowDownCloud();
        for (var glance = 0; glance < 80 && IsOpen && Game.Scene != "Menu"; glance++)
            Watch();
        Watch(seconds: 1);
    }

    public void SlowDownCloud() => _slowCloud ??= new(Game);

    public void SpeedUpCloud()
    {
        _slowCloud?.End();
        _slowCloud = null;
    }

    /// <summary>What hung until now is given up after a quarter of a minute.</summary>
    public void MendDatabase()
    {
        Cloud.Database = CloudMode.Works;
        Watch(seconds: 16);
    }

    public void Minimise()
    {
        Game.Pause();
        IsMinimised = true;
    }

    public void Restore()
    {
        Game.Resume();
        IsMinimised = false;
        Watch(seconds: 4);
    }

    public void Quit()
    {
        SpeedUpCloud();
        Close(Game.Quit);
    }

    /// <param name="arrives">Whether the cloud still gets what is on its way. The game does not learn of it.</param>
    public void Kill(bool arrives)
    {
        var cloud = _slowCloud;
        _slowCloud = null;
        if (cloud is not null && !arrives)
            Game.Online = false;
        Close(() =>
        {
            Game.Kill();
            cloud?.End();
        });
    }

    /// <summary>Does this, unless the game is killed on the way.</summary>
    public void DoUntilKilled(Action work, int glances)
    {
        _glancesLeft = glances;
        work();
        _glancesLeft = null;
        if (IsOpen)
            Kill(history.Happens(0.5));
    }

    /// <summary>Passes the time in which nobody was at this device. True if the game has had the time to take over what was played elsewhere.</summary>
    public bool Follow(DateTimeOffset now)
    {
        var time = now - Now;

        // A computer left alone for long goes to sleep. It wakes up when the player comes back.
        if (time <= TimeSpan.Zero || IsMinimised || time > LongestRest)
            return false;

        // Frames take long to run. Now and then there are enough of them for the game to take over what was played elsewhere.
        var frames = Math.Min(time.TotalSeconds, history.Happens(0.2) ? SecondsToTakeOver : 2);
        Leave(time - TimeSpan.FromSeconds(frames));
        var held = Held;
        Watch(frames);
        if (Held.Except(held).FirstOrDefault(deed => deed.Device == Name) is { } earned)
            history.Ledger.Fail(this, $"nobody is there, and it earns {earned}");
        return frames == SecondsToTakeOver;
    }

    /// <summary>The player comes back to the device, and touches nothing but the mouse.</summary>
    public void Return(DateTimeOffset now)
    {
        var time = now - Now;
        if (IsMinimised || time > LongestRest)
            Game.SleepComputer(time);
        else if (time > TimeSpan.Zero)
            Leave(time);
        if (IsMinimised)
            return;

        Game.Hover(5, 400);
        Watch(seconds: 5);
    }

    /// <summary>Taps these buttons one after the other, and whatever gets in the way.</summary>
    public void Tap(params ReadOnlySpan<string> buttons)
    {
        foreach (var button in buttons)
        {
            for (var glance = 0; IsOpen && !IsAsked && !TapIfThere(button); glance++)
            {
                if (glance == PatienceGlances)
                    return;

                TapIfThere(PopupAnswers);
                Watch();
            }

            Watch(seconds: 0.6);
        }
    }

    /// <summary>Answers popups until none has come for a second.</summary>
    public void Settle()
    {
        for (int quiet = 0, glance = 0; IsOpen && !IsAsked && quiet < 4 && glance < 80; glance++)
        {
            quiet = Game.TopPopup == "" ? quiet + 1 : 0;
            TapIfThere(PopupAnswers);
            Watch();
        }
    }

    /// <summary>Closes what is open, without taking anything.</summary>
    public void GoBack()
    {
        for (var step = 0; step < 6 && IsOpen && !IsAsked && (Game.TopPopup != "" || Game.Scene is "Chat" or "LoveGame"); step++)
        {
            Game.Back();
            Watch(seconds: 0.6);
        }
    }

    public void OpenChat()
    {
        var matches = new FirstDays.NewPlayer(Game).Matches;
        if (matches.Count > 0)
            Tap("Messages tab", matches[0]);
    }

    public void Answer(bool keepsOwn)
    {
        _givesUpOwn = !keepsOwn;
        Game.Tap(keepsOwn ? "The one on this device" : "The one in my account");
        Watch(seconds: 6);
    }

    public void Dismiss()
    {
        Game.Back();
        Watch(seconds: 1);
    }

    public void SignOut()
    {
        Game.Get<AuthenticationController>().LogoutUser();
        Watch(seconds: 2);
    }

    public void SignIn()
    {
        Player.SignIn(Game);
        Watch(seconds: 2);
    }

    /// <summary>Lets the game go on and looks at what has become of the progress.</summary>
    public void Watch(double seconds = GlanceSeconds)
    {
        for (var left = seconds; IsOpen && left > 0;)
        {
            var part = _slowCloud is null ? left : Math.Min(left, Math.Max(GlanceSeconds, seconds / 20));
            Game.Advance(part);
            left -= part;
            if (_slowCloud is { } cloud && history.Happens(0.5))
                cloud.Step();
            Look();
            if (--_glancesLeft < 0)
                Kill(history.Happens(0.5));
        }
    }

    private void Leave(TimeSpan time)
    {
        Game.Sleep(time);
        Game.Get<Clock>().Advance(time, longest: TimeSpan.Zero);
    }

    private void Look()
    {
        var held = Deed.FindIn(Game);
        if (Held.Except(held).Any())
        {
            history.Ledger.Replace(this, held, isAnswered: _givesUpOwn);
            _givesUpOwn = false;
        }

        Held = held;

        var wasAsked = IsAsked;
        IsAsked = Game.Popups.Contains(WhichSave);
        if (IsAsked && !wasAsked)
        {
            history.Ledger.Ask(this);
            _givesUpOwn = false;
        }
    }

    private bool TapIfThere(params ReadOnlySpan<string> buttons)
    {
        var there = Game.Names;
        foreach (var button in buttons)
        {
            if (!there.Contains(button))
                continue;

            try
            {
                Game.Tap(button);
                return true;
            }
            catch (DriverException error) when (error.IsMissing)
            {
                // Another device's progress has come in between, and with it a new menu. The driver takes that for a failure and leaves a picture.
                File.Delete(error.Picture!);
            }
        }

        return false;
    }

    private void Close(Action close)
    {
        var game = Game;
        close();
        _game = null;
        (IsAsked, IsMinimised) = (false, false);
        game.Dispose();
    }
}
