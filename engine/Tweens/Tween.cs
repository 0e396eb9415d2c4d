using System.Runtime.CompilerServices;

namespace Kestrune.Engine;

/// <summary>
/// An animation in game time. It starts automatically in the next update, from the values at that moment, and stops when its node is disposed.
/// Awaiting it returns true if it completed and false if it was stopped.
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

    /// <param name="seconds">The duration of one repetition.</param>
    /// <param name="begin">Called once after the delay, to capture the start value.</param>
    /// <param name="apply">Called every frame with the eased progress.</param>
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

    /// <summary>The playback speed: 1 is normal, 0 pauses. Can be changed while running.</summary>
    public float Speed { get; set; } = 1;

    public bool Ended => _end.Task.IsCompleted;

    /// <summary>True when it reaches its end, false when it is stopped.</summary>
    public Task<bool> Task => _end.Task;

    /// <summary>The tweener that advances it; null when it belongs to a sequence.</summary>
    internal Tweener? Owner { get; set; }

    /// <summary>The delay plus all repetitions; infinite for endless tweens.</summary>
    internal double TotalSeconds => _delay + (_seconds * _rounds);

    /// <summary>Seconds until the tween next changes anything.</summary>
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

    /// <summary>
    /// For a tween on an inactive node: seconds until its end or its next callback. Invisible animations must not keep the main loop awake.
    /// </summary>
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

    /// <summary>The default is OutQuad.</summary>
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

    /// <param name="times">The number of repetitions; null is endless. There and back counts as two.</param>
    /// <param name="thereAndBack">Plays every second repetition backwards (yoyo).</param>
    public Tween Repeat(int? times = null, bool thereAndBack = false)
    {
        _rounds = times ?? double.PositiveInfinity;
        _thereAndBack = thereAndBack;
        return this;
    }

    /// <summary>Adds a completion callback. It also runs on <see cref="Finish"/>, but not on <see cref="Stop"/>.</summary>
    public Tween Then(Action step)
    {
        (_endSteps ??= []).Add(step);
        return this;
    }

    /// <summary>Stops at the current value without running the completion callbacks. Safe to call after the end.</summary>
    public void Stop()
    {
        if (_arrived)
            return;

        _timeline?.Stop();
        _end.TrySetResult(false);
    }

    /// <summary>Jumps to the end and runs the completion callbacks. An endless tween jumps to the end of a cycle.</summary>
    public void Finish()
    {
        if (Ended || _arrived)
            return;

        Seek(double.IsPositiveInfinity(_rounds) ? _delay + (_seconds * (_thereAndBack ? 2 : 1)) : TotalSeconds);
        End();
    }

    public TaskAwaiter<bool> GetAwaiter() => _end.Task.GetAwaiter();

    /// <summary>Called once per frame.</summary>
    internal void Advance(double seconds)
    {
        if (Ended)
            return;

        // Ignore the duration of the frame in which the tween was created, which may have been long.
        if (!_running)
        {
            _running = true;
            seconds = 0;
        }

        Seek(_time + (seconds * Speed));
        if (!Ended && _time >= TotalSeconds)
            End();
    }

    /// <summary>Applies the state at this time, counted from before the delay.</summary>
    internal void Seek(double time)
    {
        // This tween was stopped on its own while its sequence keeps running.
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

        var (progress, round) = FindProgress(Math.Max(0, played));
        if (_timeline is not null)
            _timeline.Seek(progress * _seconds, round, backwards: _thereAndBack && round % 2 == 1);
        else
            _apply(progress <= 0 ? 0 : progress >= 1 ? 1 : _ease.At((float)progress));
    }

    internal void End()
    {
        if (Ended)
            return;

        // Set first: a completion callback may call Stop on this tween, which must still count as completed.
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

    /// <summary>The progress within the current repetition, already reversed for yoyo.</summary>
    private (double Progress, int Round) FindProgress(double played)
    {
        var rounds = _seconds <= 0 ? Math.Min(_rounds, int.MaxValue) : played / _seconds;
        var (progress, round) = rounds >= _rounds
            ? (1.0, (int)Math.Ceiling(_rounds) - 1)
            : (rounds - Math.Floor(rounds), (int)Math.Min(int.MaxValue, Math.Floor(rounds)));
        return (_thereAndBack && round % 2 == 1 ? 1 - progress : progress, round);
    }
}
