/*
 * Measures how a long chat list opens, scrolls and idles, and writes marks that split the output
 * into phases. Play loads the data, builds the stage and window, and posts Measure to the frame
 * loop before window.Run starts it. Measure waits for the first shown frame, runs Scroll twice
 * with different frame rates, idles, and quits the window, which lets Play return.
 */
using System.Diagnostics;

namespace Kestrune.Bench;

/// <summary>A chat of a thousand messages: opened, scrolled as fast as it can be drawn, scrolled at 60 frames a second, left alone.</summary>
internal sealed class ChatRun
{
    private const float ScrollSpeed = 2000;

    private readonly Stage _stage;
    private readonly Window _window;
    private readonly RecyclingList<Bubble, BubbleRow> _list;
    private readonly TaskCompletionSource _shown = new();

    private ChatRun(Stage stage, Window window, RecyclingList<Bubble, BubbleRow> list)
    {
        _stage = stage;
        _window = window;
        _list = list;
    }

    public static void Play()
    {
        // Fonts and messages load on other threads while the window is being built; both are
        // waited for below, before the list gets its items.
        var fonts = Task.Run(static () => Workload.LoadFonts());
        var messages = Task.Run(Bubble.LoadAll);
        var clock = new Clock(TimeProvider.System);
        var frames = new FrameLoop(clock);
        var stage = new Stage(clock, frames) { Background = Workload.Back };
        using var window = new Window(stage, frames, new() { Title = "bench", Width = Workload.Width, Height = Workload.Height });

        fonts.Wait();
        var list = new RecyclingList<Bubble, BubbleRow>
        {
            CreateRow = static () => new(),
            Width = Length.Fill,
            Height = Length.Fill,
            Padding = new(Workload.Units(16), Workload.Units(10)),
            Spacing = Workload.Units(10),
        };
        list.SetItems(messages.Result);
        stage.Scenes.Add(list);

        var run = new ChatRun(stage, window, list);
        // Posted rather than called, so that Measure starts inside the running loop, where its
        // awaits can be resumed by frames.
        frames.Post(() => frames.Run(run.Measure));
        window.Run();
    }

    private async Task Measure()
    {
        _window.ShownEvent += OnFirstShown;
        await _shown.Task;
        Marks.Add("ready");
        await _stage.Frames.RealDelay(1);
        await Scroll("scroll", 10, frameRate: 0);
        await Scroll("cap", 5, frameRate: 60);
        await _stage.Frames.RealDelay(1);
        Marks.Add("idle_begin");
        await _stage.Frames.RealDelay(10);
        Marks.Add("idle_end");
        Marks.Add("quit");
        _window.Quit();
    }

    private async Task Scroll(string name, double seconds, double frameRate)
    {
        var times = new List<double>();
        var start = Stopwatch.GetTimestamp();
        var last = start;
        var half = false;
        double Elapsed() => Stopwatch.GetElapsedTime(start).TotalSeconds;
        void Move()
        {
            // The offset follows from the elapsed time, not from a count of frames, so slow and
            // fast runs scroll equally far: after 3 s it is Units(6000). A second Scroll starts
            // again near the top.
            _list.Offset = Workload.Units((float)Elapsed() * ScrollSpeed);
            if (half || Elapsed() < seconds / 2)
                return;

            // Lets the middle mark be written once; for a phase of 10 s that is at the first
            // update after 5 s.
            half = true;
            Marks.Add($"{name}_mid");
        }

        void CountFrame()
        {
            var now = Stopwatch.GetTimestamp();
            times.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
            last = now;
        }

        _window.FrameRate = frameRate;
        Marks.Add($"{name}_begin");
        _stage.UpdateEvent += Move;
        _window.ShownEvent += CountFrame;
        while (Elapsed() < seconds)
            await _stage.Frames.Next();
        // Without this, the handlers of the first phase would still move the list and count frames
        // during the next one.
        _stage.UpdateEvent -= Move;
        _window.ShownEvent -= CountFrame;
        Marks.Add($"{name}_end");
        Marks.WriteTimes(name, times);
    }

    private void OnFirstShown()
    {
        // Must be unsubscribed before the next frame, as a second SetResult would throw.
        _window.ShownEvent -= OnFirstShown;
        _shown.SetResult();
    }
}
