using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Testing;

namespace Kestrune.Bench;

/// <summary>
/// Reads the screen and sends the tour's input. Reading happens between frames and is not timed; input takes effect in the next frame and is timed.
/// </summary>
internal sealed class Tourist(KestruneGame game, TourCalendar calendar)
{
    private const double PatienceSeconds = 20;
    private const double SecondsBetweenLooks = 0.1;

    private readonly ScreenReader _reader = new(game.Stage);
    private TaskCompletionSource? _nextFrame;
    private string _lastMove = "";

    /// <summary>The row of the table that frames are counted for.</summary>
    public string Screen { get; set; } = "start";

    public TourCalendar Calendar => calendar;

    public GameScenes Scene => Get<ISceneLoader>().Top;

    public bool SeesPopup => Get<PopupManager>().Windows.Any();

    /// <summary>The names of the nodes that can be tapped now.</summary>
    public IReadOnlyList<string> Names => [.. _reader.ReadTargets().Select(static target => target.Text)];

    public string Whereabouts =>
        game.IsBuilt ? $"{Scene} [{string.Join(", ", Get<PopupManager>().Windows.Select(static popup => popup.GetType().Name))}] after {_lastMove}" : "";

    private double Seconds => game.Clock.RealTime.TotalSeconds;

    public T Get<T>() where T : notnull => game.Get<T>();

    /// <summary>The first active node of this class.</summary>
    public T? Find<T>() where T : Node => _reader.FindNode<T>();

    /// <summary>Call between frames: lets the tour go on.</summary>
    public void Act() => Interlocked.Exchange(ref _nextFrame, null)?.SetResult();

    public async Task Wait(double seconds)
    {
        var end = Seconds + seconds;
        do
            await NextFrame();
        while (Seconds < end);
    }

    public async Task Until(Func<bool> condition, string what, double secondsBetweenLooks = SecondsBetweenLooks)
    {
        for (var end = Seconds + PatienceSeconds; !condition(); await Wait(secondsBetweenLooks))
        {
            if (Seconds > end)
                throw new TimeoutException($"The tour waits in vain for {what} in {Whereabouts}. Can be tapped: {string.Join(" | ", Names)}");
        }
    }

    /// <summary>Waits for a text or a node's name to react, and taps it. A popup that has come by itself and is in the way is left first.</summary>
    public async Task Tap(string textOrName, double thenWait = 1)
    {
        Vector2? place = null;
        var start = Seconds;
        for (var closed = 0; place is null; closed++)
        {
            await Until(() => (place = _reader.Find(textOrName, isLastTry: false)) is not null || (SeesPopup && Seconds > start + 3 && closed < 4), $"\"{textOrName}\"");
            if (place is null)
                await Leave();
        }

        await TapAt(place.Value, thenWait, $"\"{textOrName}\"");
    }

    /// <summary>One step back towards the menu, taking what is offered.</summary>
    public async Task Leave()
    {
        await Wait(0.5);
        var ways = ((string[])["Box", "Collect", "Prize", "Leave for now", "Close", "Back"]).Intersect(Names);
        if (ways.FirstOrDefault() is { } way && _reader.Find(way, isLastTry: false) is { } place)
            await TapAt(place, thenWait: 0.5, $"\"{way}\"");
        else if (SeesPopup || Scene != GameScenes.Menu)
            await Back(thenWait: 0.5);
    }

    public async Task TapAt(Vector2 place, double thenWait, string what = "a tap")
    {
        _lastMove = what;
        await Feed(TouchPhase.Began, place);
        await Feed(TouchPhase.Ended, place);
        await Wait(thenWait);
    }

    public async Task Drag(Vector2 from, Vector2 to, double seconds = 0.3, double thenWait = 1)
    {
        _lastMove = "a drag";
        await Feed(TouchPhase.Began, from);
        for (var start = Seconds; Seconds < start + seconds;)
            await Feed(TouchPhase.Moved, Vector2.Lerp(from, to, (float)((Seconds - start) / seconds)));
        await Feed(TouchPhase.Ended, to);
        await Wait(thenWait);
    }

    public async Task Back(double thenWait = 1)
    {
        await Do("the back key", game.Stage.Input.FeedBack);
        await Wait(thenWait);
    }

    /// <summary>Runs a shortcut that no tap offers, inside the next frame.</summary>
    public async Task Do(string what, Action work)
    {
        _lastMove = what;
        game.Frames.Post(work);
        await NextFrame();
    }

    private Task Feed(TouchPhase phase, Vector2 place)
    {
        game.Stage.Input.Feed(new(1, phase, place));
        return NextFrame();
    }

    private Task NextFrame() => (_nextFrame = new()).Task;
}
