/*
 * Plays one seed from start to finish: Play starts a device, lets PlayUntil run up to one or more
 * target times, and returns the collected result. Each turn of that loop picks an action, waits
 * while the game advances, then checks what has become of it. StartOnDevice and Reopen both end in
 * BeginRun, which takes the clock, stage and progress from the new run. Close has to come before
 * either of them, because it judges the old run's memory, closes the ledger and sets down what the
 * next run should find. Actions pass through Act, which keeps the latest ones for fault reports.
 */
using System.Text.RegularExpressions;

namespace Kestrune.Monkey;

/// <summary>One seed's random play, starting from an empty data folder. This file starts, restarts and ends the game and records faults.</summary>
/// <param name="trace">Receives a line for each action.</param>
public sealed partial class Session(int seed, MonkeyOptions options, Action<string>? trace = null)
{
    private const string FirstDevice = "first";
    private const int KeptActions = 12;
    private const double SecondsBetweenAudits = 600;

    private static readonly Dictionary<string, string> PublisherConfig = new()
    {
        ["interstitial_settings_back_spot"] = "true",
        ["interstitial_collect_rewards_spot"] = "true",
        ["inter_grace_period"] = "1",
        ["interstitial_ads_delay"] = "60",
        ["ads_banner_available"] = "true",
        ["ads_banner_time_acivate"] = "1",
        ["ab_rewards_screen_variant"] = "false",
        ["show_ads_sympathy_rewards"] = "true",
        ["reset_scratch_price"] = "5",
    };

    private readonly PlayStyle _style = new(seed);
    /// <summary>
    /// Choices are drawn from this one sequence, so one draw more or less in any method shifts all
    /// later choices of the same seed.
    /// </summary>
    private readonly Random _random = new(seed);
    private readonly SessionResult _result = new() { Seed = seed };
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-monkey-").FullName;
    private readonly Queue<string> _lastActions = [];
    private readonly MemoryCheck _memory = new();
    private string _dataFolder = "";
    private GameDriver _game = null!;
    private Clock _clock = null!;
    private Stage _stage = null!;
    private ProgressManager _progress = null!;
    /// <summary>
    /// Seconds of the runs before the present one. BeginRun adds the old clock's time here before
    /// it takes the new clock.
    /// </summary>
    private double _earlierSeconds;
    private double _lastAudit;
    private bool _isGivingHeadStart;

    /// <summary>Seconds played, over all restarts.</summary>
    private double Now => _earlierSeconds + (_clock?.RealTime.TotalSeconds ?? 0);

    /// <summary>
    /// Both devices share this folder, while each has its own data folder beside it.
    /// </summary>
    private string CloudFolder => Path.Combine(_folder, "cloud");

    private string Screen => _game.Popups.LastOrDefault() ?? _game.Scene;

    /// <param name="minutes">Game minutes to play; the seed's own length when null.</param>
    public SessionResult Play(int? minutes = null)
    {
        var seconds = (minutes ?? _style.Minutes) * 60;
        try
        {
            // The first holiday is in the eighth month. Advanced players begin after that.
            StartOnDevice(FirstDevice, new GameOptions().Now.AddHours(_random.Next(_style.IsAdvanced ? 24 * 220 : 0, 24 * 365)));
            if (_style.HasTwoDevices)
            {
                // The targets count from the start of the session, not from the last change: with
                // 30 minutes the device changes at 600 and 1200 seconds, and play ends at 1800.
                PlayUntil(seconds / 3.0);
                ChangeDevice("second");
                PlayUntil(seconds * 2 / 3.0);
                ChangeDevice(FirstDevice);
            }

            PlayUntil(seconds);
            Close(kills: false);
            _game.Dispose();
        }
        catch (Exception error)
        {
            // An exception that gets this far ends the play, but the result is still returned. The
            // kind "escaped" takes no picture, so this works even if the game never started.
            ReportFault("escaped", KeyOf($"{error}"), $"{error}");
        }

        _result.Seconds = Now;
        Directory.Delete(_folder, recursive: true);
        return _result;
    }

    private void PlayUntil(double end)
    {
        while (Now < end)
        {
            // A tap may have ended the game. Close then skips quitting but still does its checks,
            // and Reopen starts the next run.
            if (!_game.IsRunning)
            {
                Close(kills: false);
                Reopen();
            }

            GiveHeadStart();
            var (names, scene) = (_game.Names, _game.Scene);
            // With nothing to tap, a hasty player waits one time in two and others four times in
            // five; otherwise Choose gets the empty list. When there are names, no number is drawn
            // here.
            if (names.Count == 0 && _random.Next(_style.IsHasty ? 2 : 5) > 0)
                WaitForAnythingToTap();
            else
                Choose(names)();

            // Out of ten draws, five for a hasty player and one for others give a pause under 0.25
            // seconds. A draw of 9 gives 1 to 6 seconds, and the rest give 0.3 to 1.3.
            Wait(_random.Next(10) switch
            {
                var pace when pace < (_style.IsHasty ? 5 : 1) => _random.NextDouble() * 0.25,
                < 9 => 0.3 + _random.NextDouble(),
                _ => 1 + (_random.NextDouble() * 5),
            });

            // A tap that leaves the menu stays as likely as an untried one: most of the game lies behind it.
            if (scene == "Menu" && _game.Scene is not ("Menu" or "Boot" or ""))
                _taps.Remove(_lastTap);
            CheckScreen();
            OpenLedger();
            Audit();
        }
    }

    private void GiveHeadStart()
    {
        if (!_style.IsAdvanced || Screen != "Menu" || _stage.Input.Locked || !IsSettled || !HeadStart.IsDue(_progress))
            return;

        _isGivingHeadStart = true;
        // Act records the holdings before it returns, so the flag has to stay up until then.
        Act("get a head start", new HeadStart(_game, _random).Give);
        _isGivingHeadStart = false;
    }

    private void Audit()
    {
        // Measured from the last audit, not on a fixed grid: after an audit at 610 seconds the
        // next comes at 1210 or later.
        if (Now - _lastAudit < SecondsBetweenAudits)
            return;

        _lastAudit = Now;
        CloseLedger();
        if (_style.IsMarathon)
            _memory.Sample();
    }

    private void Restart(bool kills)
    {
        var isUpdated = !kills && _game.IsRunning && _random.Next(3) == 0;
        // Fetched while the game still runs, because the downloads are removed only after Close
        // has ended it.
        var server = isUpdated ? _game.Get<Data.ContentServer>() : null;
        if (isUpdated)
            Act("install an update", static () => PreferencesManager.AppVersion = "");
        Close(kills);

        // An update brings new versions of the pictures, so the next start has to download them.
        server?.RemoveDownloads();
        if (_random.Next(2) == 0)
            Sleep();
        Reopen();
    }

    /// <summary>At the end of each run, since even a marathon can be ended by a tap.</summary>
    private void JudgeMemory()
    {
        if (_memory.Describe() is not { Length: > 0 } samples)
            return;

        _result.Memory = samples;
        foreach (var kind in _memory.FindGrowth())
            ReportFault("memory grows", kind, samples);
    }

    private void Close(bool kills)
    {
        // Memory is judged for each run by itself: BeginRun clears the samples, so this has to
        // happen before the next start.
        JudgeMemory();
        CloseLedger();
        ExpectAfterRestart(kills);
        if (_game.IsRunning)
            Act(kills ? "kill" : "quit", kills ? _game.Kill : _game.Quit);
        _result.Kills += kills ? 1 : 0;
        CheckErrors();
    }

    private void Reopen()
    {
        Act("start", _game.Restart);
        _result.Restarts++;
        BeginRun();
    }

    private void ChangeDevice(string name)
    {
        Close(kills: _random.Next(2) == 0);
        // _dataFolder still names the device being left. StartOnDevice reads this entry when the
        // player comes back to it.
        _leftOn[_dataFolder] = _expected;
        _game.Dispose();
        // _clock still belongs to the game just closed, so the new device carries on from the same
        // date.
        StartOnDevice(name, _clock.Now);
    }

    private void StartOnDevice(string name, DateTimeOffset now)
    {
        _dataFolder = Directory.CreateDirectory(Path.Combine(_folder, name)).FullName;
        if (_style.IsAskedForConsent)
            File.WriteAllText(Path.Combine(_dataFolder, "services.json"), """{ "IsConsentRequired": true }""");
        // The new driver's errors are counted from 0, and the expectation is the one stored for
        // this folder, or the default on a first visit. Reopen keeps both, since it restarts the
        // same driver.
        _game = GameDriver.Start(OptionsFor(_dataFolder, CloudFolder, now));
        (_expected, _errorsSeen) = (_leftOn.GetValueOrDefault(_dataFolder), 0);
        Act($"start on the {name} device", static () => { });
        BeginRun();
        ChangePictureSources();
    }

    private GameOptions OptionsFor(string data, string cloud, DateTimeOffset now) => new()
    {
        DataFolder = data,
        CloudFolder = cloud,
        Seed = seed * 1000,
        Language = _style.Language,
        Now = now,
        LoadingSeconds = _style.LoadingSeconds,
        With = options.With,
        RemoteConfig = _style.HasPublisherSettings ? PublisherConfig : null,
        AllowErrors = true,
    };

    private void BeginRun()
    {
        // Must come before _clock is replaced: 300 earlier seconds and 120 on the old clock make
        // 420, to which the new clock then adds its own.
        _earlierSeconds = Now;
        (_clock, _stage, _progress) = (_game.Get<Clock>(), _game.Get<Stage>(), _game.Get<ProgressManager>());
        WatchMovements();
        if (_style.HasPublisherSettings && _game.Get<Data.Settings.LinksData>() is var links)
            links.TiktokLink = links.InstagramLink = links.FacebookLink = "https://example.org/kestrune";
        _recent.Clear();
        _memory.Clear();
        _lastInMenu = Now;
        // Gives loading at most 600 frames, which is 10 game seconds, so that the comparison below
        // sees loaded progress. It stops early if the game ends.
        for (var frame = 0; frame < 600 && _game.IsRunning && !_progress.IsProgressLoaded; frame++)
            _game.Advance(1 / 60.0);
        CompareWithExpected();
    }

    private void Wait(double seconds)
    {
        // Advances in slices so that short-lived holdings and screens are recorded too: 0.6
        // seconds become 0.25, 0.25 and 0.1.
        for (; seconds > 0 && _game.IsRunning; seconds -= 0.25)
        {
            _game.Advance(Math.Min(seconds, 0.25));
            RecordHoldings();
            RecordScreen();
        }
    }

    private void Act(string what, Action act)
    {
        // Taken before the action, so that the filter below can tell whether the screen changed
        // meanwhile. Other exceptions than the driver's pass through to Play and end the session.
        var screen = Screen;
        var line = $"{Now,8:0.00} {screen}: {what}";
        trace?.Invoke(line);
        _lastActions.Enqueue(line);
        if (_lastActions.Count > KeptActions)
            _lastActions.Dequeue();
        _result.Actions++;
        try
        {
            act();
        }
        catch (DriverException error) when (error.IsMissing || Screen != screen)
        {
            // The button has gone, or the next screen has come, while the driver still waited to tap it, as a player does.
        }
        catch (DriverException error)
        {
            ReportFault("offered but not tappable", Screen, error.Message);
        }

        RecordHoldings();
    }

    private void ReportFault(string kind, string key, string detail)
    {
        // Only the first fault of a kind and key is kept, with the actions that led to it; they
        // are copied because the queue goes on changing.
        if (_result.Faults.Exists(fault => fault.Kind == kind && fault.Key == key))
            return;

        trace?.Invoke($"{Now,8:0.00} FAULT {kind}: {key}");
        _result.Faults.Add(new(kind, key, detail, seed, Now, [.. _lastActions]));
        if (kind != "escaped" && _game.IsRunning)
            _game.TakePicture(Path.Combine(options.PicturesFolder, $"{seed}-{Now:0}.png"));
    }

    /// <summary>Groups equal errors: the first line without its numbers, plus the game's outermost stack frame (inner ones vary with inlining).</summary>
    private static string KeyOf(string error) =>
        $"{Digits().Replace(error.Split('\n')[0].Trim(), "#")} {Regex.Matches(error, @"at Kestrune\.(?!Engine\.|Testing\.)[^(\s]+").LastOrDefault()}".Trim();

    /// <summary>
    /// An inactive node hides its whole subtree, and a match is not searched further, so a T inside
    /// another T is not returned.
    /// </summary>
    private static IEnumerable<T> FindAll<T>(Node node) => node switch
    {
        { Active: false } => [],
        T found => [found],
        Container container => container.Children.SelectMany(FindAll<T>),
        _ => [],
    };

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
