using Kestrune.Controllers;

namespace Kestrune.Monkey;

/// <summary>The random player's actions. It has no knowledge of specific screens: it taps and types into whatever is there, and advances dates.</summary>
public sealed partial class Session
{
    private const string NextLine = "Skip";

    /// <summary>The arrow at the top of a room date.</summary>
    private const string WayOut = "Back";
    private const int SecondsToReturn = 20;

    /// <summary>Its back key leads to the step before.</summary>
    private const string Onboarding = "SelectInterestsViewPopup";

    private static readonly string[] AdvertModes = ["ready", "ready", "ready", "none", "fail", "closed early"];
    private static readonly string[] OddTexts =
    [
        "", "   ", new('W', 3000), "<b><size=900>x", "</color><i>", "<sprite=9>", "<color=#0000>a", "{0}{1}{", "}{name}", "%s\\n\"'", "👩‍👩‍👧‍👦💘🇩🇪", "مرحبا بالعالم",
        "\u202Eשלום abc", "Z\u0351\u036B\u0343\u036A\u0302a", "漢字かな한글", "\u200B", "../../x",
    ];

    /// <summary>How often each "screen/name" was tapped. Rarely tapped ones are preferred.</summary>
    private readonly Dictionary<string, int> _taps = [];

    /// <summary>The taps that have closed the game.</summary>
    private readonly HashSet<string> _exits = [];
    private string _lastTap = "";
    private double _lastNewTarget;

    private Action Choose(IReadOnlyList<string> names)
    {
        // A marathon must not end by chance: its memory is judged only after a long run.
        if (_style.IsMarathon && Screen == "ExitGameViewPopup")
            return () => Act("back", _game.Back);

        var haste = _style.IsHasty ? 3 : 1;

        // No restart while seeking the menu: it would hide a dead end.
        var restarts = _style.IsMarathon || IsSeekingMenu ? 0 : haste;

        // In a chat or a date, wait for the next new button instead of leaving through an old one.
        var lingers = !IsSeekingMenu && _game is { Scene: not ("Menu" or "Boot"), Popups.Count: 0 } && Now - _lastNewTarget < (_style.IsHasty ? 6 : 20);
        var untried = names.Where(name => !_taps.ContainsKey($"{Screen}/{name}")).ToArray();
        if (untried.Length > 0 || _game.Scene == "Menu" || _game.Popups.Count > 0)
            _lastNewTarget = Now;

        // By chance, the way out is rarely confirmed before the date is over.
        if (!_style.IsMarathon && _game is { Scene: "AR", Popups.Count: 0 } && names.Contains(WayOut) && _random.Next(60) == 0)
            return LeaveRoomDate;

        // A date needs a tap for each line, far more than random taps would give it.
        if (_style.IsAdvanced && !IsSeekingMenu && _game is { Scene: not ("Menu" or "Boot"), Popups.Count: 0 } && names.Contains(NextLine) && _random.Next(30) > 0)
        {
            _lastNewTarget = Now;
            return () => Tap([NextLine], twice: _random.Next(10) == 0);
        }

        if (lingers && _random.Next(_style.IsHasty ? 4 : 25) > 0)
            return untried.Length > 0 ? () => Tap(untried, twice: _random.Next(10) == 0) : static () => { };

        (double Weight, Action Do)[] choices =
        [
            (names.Count > 0 ? 70 : 0, () => Tap(names, twice: false)),
            (names.Count > 0 ? 4 * haste : 0, () => Tap(names, twice: true)),
            (10, TapAnywhere),
            (6, Drag),
            (names.Count > 0 ? 0.3 : 10, Scrub),
            (FindAll<InputField>(_stage.Root).Any() ? 70 : 0, Type),
            (IsSeekingMenu && Screen != Onboarding ? 60 : 1.5 * haste, () => Act("back", _game.Back)),
            (0.4 * haste, Pause),
            (NetworkChangeWeight(haste), () => Act(_game.Online ? "offline" : "online", () => _game.Online = !_game.Online)),
            (0.6, ChangeAdverts),
            (0.2, ChangePictureSources),
            (0.3, Sleep),
            (0.3 * restarts, CompareAbsenceWithKill),
            (0.1 * haste, FollowLink),
            (_style.IsRich && IsSettled && _game.Scene != "Boot" ? 0.3 : 0, GetMoney),
            (0.1 * restarts, () => Restart(kills: false)),
            (0.2 * restarts, () => Restart(kills: true)),
        ];
        return PickWeighted(choices, static choice => choice.Weight).Do;
    }

    private double NetworkChangeWeight(double haste) => (_style.IsMostlyOffline, _game.Online) switch
    {
        (true, true) => 2,
        (true, false) => 0.3,
        (false, true) => 0.15 * haste,
        (false, false) => 2,
    };

    private void Tap(IReadOnlyList<string> names, bool twice)
    {
        var screen = Screen;
        var name = PickWeighted(names, name => _exits.Contains($"{screen}/{name}") ? 1e-12 : 1.0 / (1 + _taps.GetValueOrDefault($"{screen}/{name}")));
        var key = _lastTap = $"{screen}/{name}";
        _taps[key] = _taps.GetValueOrDefault(key) + 1;
        Action<string> tap = twice ? text => _game.DoubleTap(text) : _game.Tap;
        Act($"{(twice ? "double-tap" : "tap")} \"{name}\"", () => tap(name));
        if (!_game.IsRunning)
            _exits.Add(key);
    }

    /// <summary>The chat must then have the way back, which is free.</summary>
    private void LeaveRoomDate()
    {
        Act("leave the room date by the arrow", () =>
        {
            _game.Tap(WayOut);
            if (_game.Popups.LastOrDefault() == "ExitVipDateViewPopup")
                _game.Tap(_game.Get<Translations>().Get("loc_ar_exit_leave"));
        });

        // In the chat a notice about the next answer can take the place of the buttons for some seconds.
        for (var waited = 0; waited < SecondsToReturn && !HasWayBack(); waited++)
            Wait(1);

        // The date may have ended under the question, and the end of a chapter opens its reward.
        if (_game is not { Scene: "Chat", Popups.Count: 0, Names.Count: > 0 } || _progress.GetCurrentBookProgress()?.IsArDateInterrupted != true)
            return;

        _result.Reached.Add("a room date left by the arrow");
        if (!HasWayBack())
            ReportFault("no way back to a room date", _progress.CurrentBookId ?? "", $"Can be tapped: {string.Join(" | ", _game.Names)}");

        bool HasWayBack() => _game.Names.Any(static name => name is "Room date" or "Date");
    }

    private void TapAnywhere()
    {
        var (x, y) = RandomPoint();
        Act($"tap at {x}, {y}", () => _game.TapAt(x, y));
    }

    private void Drag()
    {
        var ((x1, y1), (x2, y2), seconds) = (RandomPoint(), RandomPoint(), _random.Next(1, 12) / 20.0);
        Act($"drag {x1}, {y1} to {x2}, {y2} in {seconds} s", () => _game.Drag(x1, y1, x2, y2, seconds));
    }

    /// <summary>Drags across the whole screen, for what has to be wiped or scratched.</summary>
    private void Scrub() => Act("scrub", () =>
    {
        for (var y = 20 + _random.Next(30); y < _stage.Size.Y && _game.IsRunning; y += 30)
            _game.Drag(10, y, _stage.Size.X - 10, y + 15, 0.1);
    });

    /// <summary>Fills every input field. Half of the time with one fixed word, so that forms are accepted and a sign-in finds its account.</summary>
    private void Type()
    {
        var isPlain = _random.Next(2) == 0;
        foreach (var field in FindAll<InputField>(_stage.Root).ToArray())
        {
            var text = (isPlain ? "Bonobo" : OddTexts[_random.Next(OddTexts.Length)]) + (_random.Next(6) == 0 ? "\n" : "");
            _game.TapAt(field.CanvasRect.MidX, field.CanvasRect.MidY);
            if (!_game.IsRunning || _stage.Input.Focus is null)
                return;

            _stage.Input.FeedKey(Key.A, KeyModifiers.Control);
            Act($"type \"{text[..Math.Min(text.Length, 30)].Replace("\n", "\\n")}\"", () => _game.Type(text));
            Render();
        }
    }

    private void Pause()
    {
        Act("pause", _game.Pause);
        if (_random.Next(2) == 0)
            Sleep();
        Act("resume", _game.Resume);
    }

    private void ChangeAdverts()
    {
        var mode = AdvertModes[_random.Next(AdvertModes.Length)];
        Act($"adverts {mode}", () => _game.Adverts = mode);
    }

    /// <summary>Randomises the file dialog's result and the number of cameras.</summary>
    private void ChangePictureSources()
    {
        var picture = Path.Combine(_folder, "screen.png");
        PickedFile[] answers = [new(picture), new(picture), new(Path.Combine(Checkout.Content, "README.md")), new(null), new(null, HasFailed: true)];
        var (answer, cameras) = (answers[_random.Next(answers.Length)], _random.Next(3));
        Act($"{cameras} cameras, the file dialog answers {Path.GetFileName(answer.Path) ?? "nothing"}", () =>
        {
            _game.Pictures.DialogAnswer = answer;
            _game.Pictures.Cameras.Clear();
            _game.Pictures.Cameras.AddRange(Enumerable.Range(0, cameras).Select(static index => new FakeCamera(isFrontFacing: index == 0)));
        });
    }

    private void Sleep()
    {
        var hours = _random.Next(10) switch { 0 => -_random.Next(1, 72), 1 => 24 * _random.Next(2, 40), _ => _random.Next(1, 26) };
        if (_random.Next(2) == 0)
            Act($"sleep {hours} h", () => _game.Sleep(TimeSpan.FromHours(hours)));
        else
            Act($"let the computer sleep {hours} h", () => _game.SleepComputer(TimeSpan.FromHours(hours)));
    }

    private void FollowLink()
    {
        var people = Directory.GetFiles(Path.Combine(Checkout.Content, "books")).Select(static path => Path.GetFileName(path).Split('.')[0]).Order().ToArray();
        var link = $"kestrune://open?person={people[_random.Next(people.Length)]}";
        Act($"link {link}", () => _game.Get<DeepLinkController>().OnDynamicLinkReceived(link));
    }

    private void GetMoney()
    {
        var currency = _random.Next(2) == 0 ? Currency.Coins : Currency.Gifts;
        Act($"get 2000 {currency}", () => _game.Get<ProgressManager>().AddCurrency(currency, 2000, ResourceTargetPlacement.iap));
    }

    private (int X, int Y) RandomPoint() => (_random.Next((int)_stage.Size.X), _random.Next((int)_stage.Size.Y));

    private T PickWeighted<T>(IReadOnlyList<T> items, Func<T, double> weightOf)
    {
        var left = _random.NextDouble() * items.Sum(weightOf);
        return items.FirstOrDefault(item => (left -= weightOf(item)) < 0, items[^1]);
    }
}
