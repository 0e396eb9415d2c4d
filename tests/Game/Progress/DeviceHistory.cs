/*
 * Plays a random but repeatable history of one account on two or three devices. The constructor
 * draws the character of the history from the seed and copies a prepared installation for each
 * device. Play then makes a fixed number of moves, in each of which time passes, open devices may
 * catch up and one device acts, and Reconcile finally opens all in turn until they agree. The
 * ledger is told of each step and fails the test when a save breaks its rules. Now and the random
 * source are shared by all steps.
 */
namespace Kestrune.Tests.Progress;

/// <summary>
/// A few days of a player with one account and several devices, at random. The devices are open one after the other or at the same time, and have all sorts of
/// trouble with the cloud.
/// </summary>
internal sealed class DeviceHistory : IDisposable
{
    private const int Moves = 45;

    /// <summary>
    /// The names are also the names of the data folders. The first device creates the account that
    /// the others sign in to, so its place matters.
    /// </summary>
    private static readonly string[] Names = ["desktop", "laptop", "tablet"];
    private static readonly TimeSpan[] Zones = [TimeSpan.FromHours(2), TimeSpan.FromHours(9), TimeSpan.FromHours(-5)];

    /// <summary>
    /// The only source of chance. One more draw, or one in another place, changes all that follows,
    /// and a known seed then plays a different history.
    /// </summary>
    private readonly Random _random;
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-history-").FullName;
    private readonly List<HistoryDevice> _devices;
    private readonly TimeSpan[] _zones;
    private readonly bool _hasKills;
    private readonly bool _hasSignOuts;
    /// <summary>
    /// The chance that a device is opened with a slow cloud.
    /// </summary>
    private readonly double _slowness;

    public DeviceHistory(int seed)
    {
        // Must come first, as Happens draws from it in the lines below.
        _random = new(seed);
        (_hasKills, _hasSignOuts) = (Happens(0.5), Happens(0.3));
        _slowness = Happens(0.3) ? 0.7 : 0.1;
        // With only the first zone, days have the same borders on all devices, which the check of
        // daily rewards at the end relies on.
        _zones = Happens(0.3) ? Zones : Zones[..1];
        Ledger = new(seed, CloudFolder);
        // The upper bound of Next is exclusive: Next(2, 4) gives two or three devices.
        _devices = [.. Names.Take(_random.Next(2, Names.Length + 1)).Select(name => new HistoryDevice(name, this))];
        CopyFolder(FirstInstallations.Value, _folder);
    }

    public DeviceLedger Ledger { get; }

    /// <summary>The time on all devices, except for those that are open and have not been looked at since.</summary>
    public DateTimeOffset Now { get; private set; } = new GameOptions().Now.AddHours(1);

    /// <summary>The devices' and the cloud's folders after the first session, which all devices have in common.</summary>
    private static Lazy<string> FirstInstallations { get; } = new(InstallAll);

    /// <summary>
    /// All devices share this folder, while each has a data folder of its own.
    /// </summary>
    private string CloudFolder => Path.Combine(_folder, "cloud");

    public void Play()
    {
        for (var move = 0; move < Moves; move++)
            Move(_devices[_random.Next(_devices.Count)]);
        Reconcile();
    }

    /// <summary>
    /// NextDouble is below 1, so a chance of 1 always happens and a chance of 0 never does.
    /// </summary>
    public bool Happens(double chance) => _random.NextDouble() < chance;

    /// <summary>
    /// Games that are still open work in the folder, so they are ended before it is deleted.
    /// </summary>
    public void Dispose()
    {
        foreach (var device in _devices.Where(static device => device.IsOpen))
            device.Kill(arrives: true);
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Runs once for all histories of the process, through the Lazy above, because signing up and
    /// in takes a whole session per device. The histories work on copies, and the folder goes when
    /// the process ends.
    /// </summary>
    private static string InstallAll()
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-installations-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        foreach (var name in Names)
        {
            using var game = GameDriver.Start(new() { DataFolder = Path.Combine(folder, name), CloudFolder = Path.Combine(folder, "cloud") });
            if (name == Names[0])
            {
                new FirstDays.NewPlayer(game).SignUp("A man", "Women");
                Player.SignIn(game, isNew: true);
            }
            else
            {
                // The account exists by now, so this device signs in and takes the account's save
                // in place of its own.
                game.Tap("Agree and continue");
                game.Tap("Sign in");
                Player.FillInAccount(game);
                game.Tap("The one in my account");
                Tabs.MenuPlayer.EnterMenu(game);
            }

            game.Quit();
        }

        return folder;
    }

    private static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        // File.Copy throws if the target exists, so the destination must not hold files of the
        // same names.
        foreach (var file in Directory.GetFiles(from))
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        foreach (var folder in Directory.GetDirectories(from))
            CopyFolder(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    /// <summary>
    /// The device that acts is told the time first, and then its state decides: a closed one opens,
    /// a minimised one is restored, and a question has to be dealt with before anything else can be
    /// chosen.
    /// </summary>
    private void Move(HistoryDevice device)
    {
        PassTime();
        // The draw is made only for open devices. The others stay behind the common time, as if
        // nobody had looked at them.
        foreach (var other in _devices.Where(other => other.IsOpen && Happens(0.5)))
            Follow(other);
        if (device.IsOpen)
            device.Return(Now);

        if (!device.IsOpen)
            Open(device);
        else if (device.IsMinimised)
            Restore(device);
        else if (device.IsAsked)
            AnswerSomehow(device);
        else
            Choose(device);

        // A device's own clock runs on while it is watched. The common time catches up with it and
        // never goes back.
        if (device.IsOpen && device.Now > Now)
            Now = device.Now;
    }

    /// <summary>
    /// Of 20 cases, 11 pass less than ten seconds, 4 up to five minutes, 2 up to 49 minutes, 2 up
    /// to seven hours and 1 a whole day. The many short steps let the devices overlap.
    /// </summary>
    private void PassTime() => Now += _random.Next(20) switch
    {
        < 11 => TimeSpan.FromSeconds(_random.Next(10)),
        < 15 => TimeSpan.FromMinutes(_random.Next(1, 6)),
        < 17 => TimeSpan.FromMinutes(_random.Next(6, 50)),
        < 19 => TimeSpan.FromHours(_random.Next(1, 8)),
        _ => TimeSpan.FromHours(24),
    };

    private void Follow(HistoryDevice device)
    {
        if (device.Follow(Now))
            Ledger.CheckAgreement(device);
    }

    private void Open(HistoryDevice device)
    {
        var (online, isSlow) = (Happens(0.85), Happens(_slowness));
        var zone = _zones[_random.Next(_zones.Length)];
        Ledger.Write(device, $"opens{(online ? "" : " offline")}{(isSlow ? " with a slow cloud" : "")} at {Now.ToOffset(zone):HH:mm zzz}");
        // The game's own seed is drawn from the history's source too, so its chances repeat with
        // the history.
        device.Open(OptionsOf(device) with { Now = Now.ToOffset(zone), Online = online, Seed = _random.Next() }, isSlow);
        Ledger.CheckAgreement(device);
    }

    private GameOptions OptionsOf(HistoryDevice device) =>
        new() { DataFolder = Path.Combine(_folder, device.Name), CloudFolder = CloudFolder };

    private void Restore(HistoryDevice device)
    {
        Ledger.Write(device, "is restored");
        device.Restore();
        Ledger.CheckAgreement(device);
    }

    /// <summary>
    /// Matches come up most often, with 16 to 19. The cases 7 and 8 also fall through to a match in
    /// a history without kills or sign-outs.
    /// </summary>
    private void Choose(HistoryDevice device)
    {
        (string Name, Action Work) choice = _random.Next(20) switch
        {
            0 => ("quits", device.Quit),
            1 => ("is minimised", device.Minimise),
            2 => ("changes between online and offline", () => device.Online = !device.Online),
            3 => ("has a database that fails", () => device.Cloud.Database = CloudMode.Fails),
            4 => ("has a database that hangs", () => device.Cloud.Database = CloudMode.Silent),
            5 => ("has a working database", device.MendDatabase),
            6 => ("changes the cloud's speed", () => ChangeSpeed(device)),
            7 when _hasKills => ("is killed during an upload", () => KillDuringUpload(device)),
            8 when _hasSignOuts => ("signs in or out", () => ChangeAccount(device)),
            9 => ("shows its pages", () => LookAround(device)),
            10 or 11 => ("is quit during a spin", () => QuitDuringSpin(device)),
            12 or 13 => ("gets the shop's present", () => TakeThePresent(device)),
            14 or 15 => ("spins the wheel", () => SpinTheWheel(device)),
            _ => ("gets a match", () => SpinForAMatch(device)),
        };

        // Any choice can be cut short by a kill, after 0 to 11 glances, so that it hits different
        // stages of the work.
        if (_hasKills && Happens(0.15))
        {
            var glances = _random.Next(12);
            Ledger.Write(device, $"{choice.Name} and is killed within {glances} glances");
            device.DoUntilKilled(choice.Work, glances);
        }
        else
        {
            Ledger.Write(device, choice.Name);
            choice.Work();
        }
    }

    private static void SpinForAMatch(HistoryDevice device)
    {
        device.Settle();
        device.Tap("Match tab", "Spin");
        // The device may have been closed during the taps, and can be watched only while it is
        // open.
        if (device.IsOpen)
            device.Watch(seconds: 5);
        device.Settle();
    }

    private static void QuitDuringSpin(HistoryDevice device)
    {
        // There is no waiting after the tap, so the game quits while the spin is still under way.
        device.Tap("Match tab", "Spin");
        if (device.IsOpen)
            device.Quit();
    }

    /// <summary>The settings upload at once.</summary>
    private void KillDuringUpload(HistoryDevice device)
    {
        // The cloud is slowed down before the settings are opened, so that their upload is still
        // running when the kill comes.
        device.SlowDownCloud();
        device.Tap("Profile tab", "Settings");
        for (var glance = _random.Next(12); glance > 0; glance--)
            device.Watch();
        if (device.IsOpen)
            device.Kill(arrives: Happens(0.5));
    }

    private static void TakeThePresent(HistoryDevice device)
    {
        device.Tap("Match tab", "Shop", "Get it free");
        device.GoBack();
    }

    private static void SpinTheWheel(HistoryDevice device)
    {
        device.Tap("Match tab", "Wheel", "Spin the wheel");
        if (device.IsOpen)
            device.Watch(seconds: 5);
        device.GoBack();
    }

    private void LookAround(HistoryDevice device)
    {
        device.GoBack();
        // Going back can end with a closed game or a question, and then there are no pages to
        // show.
        if (!device.IsOpen || device.IsAsked)
            return;

        switch (_random.Next(5))
        {
            case 0:
                device.Tap("Wheel");
                break;
            case 1:
                device.Tap("Shop");
                break;
            case 2:
                device.Tap("Profile tab", "Trophies");
                break;
            case 3:
                device.Tap("Gallery tab");
                break;
            default:
                device.OpenChat();
                break;
        }

        device.GoBack();
    }

    private static void ChangeSpeed(HistoryDevice device)
    {
        if (device.IsCloudSlow)
            device.SpeedUpCloud();
        else
            device.SlowDownCloud();
    }

    private void ChangeAccount(HistoryDevice device)
    {
        if (device.IsSignedIn)
        {
            // Stays set for the rest of the history: from here on the ledger counts needless
            // questions but no longer fails on them.
            Ledger.WasSignedOut = true;
            device.SignOut();
            return;
        }

        // Signing in needs a cloud that answers, so the speed and the connection are restored
        // first.
        device.SpeedUpCloud();
        device.Online = true;
        device.GoBack();
        if (device.IsOpen && !device.IsAsked)
            device.SignIn();
        Ledger.CheckAgreement(device);
    }

    /// <summary>
    /// Of 20 cases, 3 leave the question open in different ways, 4 (3 to 6) give the poorer answer
    /// and 13 the sensible one.
    /// </summary>
    private void AnswerSomehow(HistoryDevice device)
    {
        var choice = _random.Next(20);
        if (choice == 0)
        {
            Ledger.Write(device, "is quit without an answer");
            device.Quit();
        }
        else if (choice == 1)
        {
            Ledger.Write(device, "is minimised without an answer");
            device.Minimise();
        }
        else if (choice == 2)
        {
            Ledger.Write(device, "gets no answer");
            device.Dismiss();
        }
        else
        {
            Answer(device, isSensible: choice > 6);
        }
    }

    /// <summary>Sensible is to keep the save in which more was played, or the one that was played last.</summary>
    private void Answer(HistoryDevice device, bool isSensible)
    {
        // Read before the answer is given, because keeping the device's save can overwrite the one
        // in the cloud.
        var cloud = Ledger.InTheCloud;
        // The number of deeds is compared first, then the number of the last one. With 5 deeds up
        // to number 12 here and 5 up to 9 in the cloud, the sensible answer keeps this save and
        // the other gets the account's. If both are equal, the sensible answer takes the
        // account's.
        var keepsOwn = WorthOf(device.Held).CompareTo(WorthOf(cloud)) > 0 == isSensible;
        Ledger.Write(device, keepsOwn ? "keeps its own save" : "gets the account's save");
        device.Answer(keepsOwn);
        if (!keepsOwn)
            return;

        // Another device may have compared the saves before, and still be uploading. It then overwrites the save that was kept here, which asks again.
        var isFinal = !_devices.Exists(other => other != device && other is { IsOpen: true, IsCloudSlow: true });
        Ledger.Keep(device, givenUp: isFinal ? cloud : []);

        static (int Count, int Last) WorthOf(List<Deed> deeds) => (deeds.Count, deeds.LastOrDefault()?.Number ?? 0);
    }

    /// <summary>Everything works, and the devices are opened in turn until all hold the same.</summary>
    private void Reconcile()
    {
        foreach (var device in _devices.Where(static device => device.IsOpen))
            device.Quit();

        Ledger.Write(_devices[0], "and the others are opened in turn now");
        // Counts the openings in a row that changed nothing. One that brings a question or a
        // difference sets the count back to 0, so the loop ends only after every device was opened
        // once without any effect.
        for (int agreed = 0, turn = 0; agreed < _devices.Count; turn++)
        {
            var device = _devices[turn % _devices.Count];
            var (heldBefore, questions) = (device.Held, Ledger.Questions);
            // Six rounds are the limit: with three devices, the test fails at turn 18.
            if (turn == _devices.Count * 6)
                Ledger.Fail(device, "the devices never agree");

            Now += TimeSpan.FromMinutes(2);
            device.Open(OptionsOf(device) with { Now = Now.ToOffset(Zones[0]), Seed = _random.Next() });
            if (!device.IsSignedIn)
            {
                device.GoBack();
                device.SignIn();
            }

            // One answer can be followed by another question, so this goes on until none is left.
            while (device.IsAsked)
                Answer(device, isSensible: true);
            Ledger.CheckAgreement(device);
            device.Quit();

            // Three things must hold: no question came, the device holds what it held before it
            // was opened, and the cloud holds the same.
            var isSame = Ledger.Questions == questions && DeviceLedger.AreEqual(heldBefore, device.Held) && DeviceLedger.AreEqual(device.Held, Ledger.InTheCloud);
            agreed = isSame ? agreed + 1 : 0;
        }

        if (_zones.Length == 1)
            _devices.ForEach(Ledger.CheckDaysRewards);
    }
}
