namespace Kestrune.DebugTools;

/// <summary>The frame counter in the screen's corner. While it is on, the main loop does not sleep.</summary>
internal sealed class FrameCounterView : Container
{
    private readonly Label _number = new() { Width = Length.Fill, Height = Length.Fill };
    private FPSCounter _counter = new();

    public FrameCounterView()
    {
        Width = 60;
        Height = 24;
        Anchor = Anchor.TopRight;
        Margin = new(0, 0, 4, 0);
        TakesTaps = false;
        Updating = true;
        Children = [_number];
    }

    private float Seconds => (float)Stage!.Clock.RealTime.TotalSeconds;

    protected override void OnActiveChanged(bool active)
    {
        _counter = new();
        if (active)
            _counter.Init(Seconds);
    }

    protected override void OnUpdate(float seconds)
    {
        _counter.Tick(Seconds);
        _counter.Draw(_number, Stage!.Size.Y);
    }
}
