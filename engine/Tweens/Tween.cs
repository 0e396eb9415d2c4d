using System.Runtime.CompilerServices;

namespace Kestrune.Engine;

/// <summary>
/// A change over game time. It starts by itself with the next update, from the values of that moment, and ends with its node.
/// Awaiting tells whether it reached its end: false means it was stopped on the way.
/// </summary>
public sealed class Tween
{
    private readonly double _seconds;
    private readonly Action? _begin;
    private readonly Action<float> _apply;
    private readonly Timeline? _timeline;
    private readonly TaskCompletionSource<bool> _end = new();

    private Easing _ease = Easing.Default;
    private double _delay;
    private double _rounds = 1;
    private bool _thereAndBack;
    private bool _running;
    private bool _begun;
    private bool _arrived;
    private double _time;
    private List<Action>? _endSteps;

    /// <param name="seconds">How long one way takes.</param>
    /// <param name="begin">Called once, after the delay: the place to note where it starts from.</param>
    /// <param name="apply">Called in each frame with the eased share of the way.</param>
    public Tween(double seconds, Action? begin, Action<float> apply)
    {
        if (double.IsNaN(seconds) || seconds < 0)
            throw new ArgumentOutOfRangeException(nameof(seconds), seconds, "A tween cannot end before it starts.");

        _seconds = seconds;
        _begin = begin;
        _apply = apply;
    }

    internal Tween(Timeline timeline)
        : this(timeline.Seconds, null, static _ => { })
    {
        _timeline = timeline;
        _ease = Easing.Linear;
    }

    /// <summary>1 is normal; 0 holds it. Can be changed while it runs.</summary>
    public float Speed { get; set; } = 1;

    public bool Ended => _end.Task.IsCompleted;

    /// <summary>True when it reaches its end, false when it is stopped.</summary>
    public Task<bool> Task => _end.Task;

    /// <summary>Who moves it on; none when it is part of a sequence.</summary>
    internal Tweener? Owner { get; set; }

    /// <summary>Delay and all rounds together; endless ones never end.</summary>
    internal double TotalSeconds => _delay + (_seconds * _rounds);

    /// <summary>Nothing to show before this time has passed.</summary>
    internal double SecondsToMotion
    {
        get
        {
            if (Speed <= 0)
                return double.PositiveInfinity;

            var played = _time - _delay;
            return (played < 0 ? -played : _timeline?.SecondsToMotion ?? 0) / Speed;
        }
    }

    /// <summary>The same while nobody can see it: only its end counts then, and what happens on the way. An icon that pulses behind a closed door wakes nobody.</summary>
    internal double SecondsToStep
    {
        get
        {
            if (_timeline is { HasSteps: true })
                return SecondsToMotion;

            return Speed > 0 ? Math.Max(0, TotalSeconds - _time) / Speed : double.PositiveInfinity;
        }
    }

    internal bool HasSteps => _endSteps is not null || _timeline is { HasSteps: true };

    /// <summary>The default of the whole game is OutQuad.</summary>
    public Tween Ease(Easing easing)
    {
        _ease = easing;
        return this;
    }

    public Tween Delay(double seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <param name="times">How often in all; without end when null. There and back are two.</param>
    /// <param name="thereAndBack">Every second round runs backwards.</param>
    public Tween Repeat(int? times = null, bool thereAndBack = false)
    {
        _rounds = times ?? double.PositiveInfinity;
        _thereAndBack = thereAndBack;
        return this;
    }

    /// <summary>A step at the end, also when the tween is finished early, but not when it is stopped.</summary>
    public Tween Then(Action step)
    {
        (_endSteps ??= []).Add(step);
        return this;
    }

    /// <summary>Ends it where it is, without its end steps. Harmless when it has ended.</summary>
    public void Stop()
    {
        if (_arrived)
            return;

        _timeline?.Stop();
        _end.TrySetResult(false);
    }

    /// <summary>Jumps to the end and runs the end steps. An endless one ends its round.</summary>
    public void Finish()
    {
        if (Ended || _arrived)
            return;

        Seek(double.IsPositiveInfinity(_rounds) ? _delay + (_seconds * (_thereAndBack ? 2 : 1)) : TotalSeconds);
        End();
    }

    public TaskAwaiter<bool> GetAwaiter() => _end.Task.GetAwaiter();

    /// <summary>Moves it on; called once a frame.</summary>
    internal void Advance(double seconds)
    {
        if (Ended)
            return;

        // The frame that it was asked for in may have been a long one: it begins with what follows.
        if (!_running)
        {
            _running = true;
            seconds = 0;
        }

        Seek(_time + (seconds * Speed));
        if (!Ended && _time >= TotalSeconds)
            End();
    }

    /// <summary>Shows the state at this time, the delay included.</summary>
    internal void Seek(double time)
    {
        // Stopped by itself, while the sequence that it is part of goes on.
        if (Ended && !_arrived)
            return;

        _time = time;
        var played = time - _delay;
        if (played < 0 && !_begun)
            return;

        if (!_begun)
        {
            _begun = true;
            _begin?.Invoke();
        }

        var (way, round) = FindWay(Math.Max(0, played));
        if (_timeline is not null)
            _timeline.Seek(way * _seconds, round, backwards: _thereAndBack && round % 2 == 1);
        else
            _apply(way <= 0 ? 0 : way >= 1 ? 1 : _ease.At((float)way));
    }

    internal void End()
    {
        if (Ended)
            return;

        // An end step often stops or finishes whatever runs, this one included: it has arrived all the same.
        _arrived = true;
        try
        {
            _endSteps?.ForEach(static step => step());
        }
        catch
        {
            _end.TrySetResult(false);
            throw;
        }

        _end.TrySetResult(true);
    }

    /// <summary>The share of the way of the current round, backwards already turned.</summary>
    private (double Way, int Round) FindWay(double played)
    {
        var rounds = _seconds <= 0 ? Math.Min(_rounds, int.MaxValue) : played / _seconds;
        var (way, round) = rounds >= _rounds
            ? (1.0, (int)Math.Ceiling(_rounds) - 1)
            : (rounds - Math.Floor(rounds), (int)Math.Min(int.MaxValue, Math.Floor(rounds)));
        return (_thereAndBack && round % 2 == 1 ? 1 - way : way, round);
    }
}
