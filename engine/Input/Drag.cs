namespace Kestrune.Engine;

/// <summary>A drag in progress, in canvas units.</summary>
public sealed class Drag
{
    private const double SpeedWindow = 0.1;

    private readonly Queue<(double Second, Vector2 Position)> _track = new();

    internal Drag(int id, Vector2 start, double second)
    {
        Id = id;
        Start = Position = start;
        _track.Enqueue((second, start));
    }

    public int Id { get; }

    public Vector2 Start { get; }

    public Vector2 Position { get; private set; }

    /// <summary>The movement since the previous event.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Units per second over the last 0.1 s; zero if the finger rested before it was lifted.</summary>
    public Vector2 Speed { get; private set; }

    /// <summary>The touch was cancelled instead of released.</summary>
    public bool Cancelled { get; internal set; }

    internal void Move(Vector2 position, double second)
    {
        Delta = position - Position;
        Position = position;
        _track.Enqueue((second, position));
        Measure(second);
    }

    internal void Measure(double second)
    {
        while (_track.Count > 1 && _track.Peek().Second < second - SpeedWindow)
            _track.Dequeue();

        var (firstSecond, first) = _track.Peek();
        var seconds = second - firstSecond;
        Speed = seconds > 0.001 ? (Position - first) / (float)seconds : Vector2.Zero;
    }
}
