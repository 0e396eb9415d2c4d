/*
 * Plays a sequence's entries against a time that the tween wrapping it passes to Seek. Going
 * forwards, Play starts what is due and marks entries as done; going backwards, PlayBack only
 * repositions the tweens and runs no callbacks. Entries stay sorted by start time, and both
 * directions rely on that order.
 */
namespace Kestrune.Engine;

/// <summary>The tweens and callbacks of a sequence, each with its start time.</summary>
internal sealed class Timeline
{
    private readonly List<Entry> _entries = [];
    private int _round;
    private double _time;
    private bool _backwards;
    private bool _stopped;

    /// <summary>
    /// The wrapping tween copies this length when it is constructed, so entries must be added
    /// before then.
    /// </summary>
    public double Seconds { get; set; }

    /// <summary>Seconds until the next entry starts. Lets the main loop sleep through a sequence's pauses.</summary>
    public double SecondsToMotion
    {
        get
        {
            if (_backwards)
                return 0;

            // At 1.2 seconds, with the next entry at 3 and nothing running, this gives 1.8. A
            // running tween answers for itself.
            var soonest = Seconds - _time;
            foreach (var entry in _entries)
            {
                if (!entry.Done)
                    soonest = Math.Min(soonest, entry.Second > _time ? entry.Second - _time : entry.Tween?.SecondsToMotion ?? 0);
            }

            return Math.Max(0, soonest);
        }
    }

    /// <summary>True if the sequence contains callbacks.</summary>
    public bool HasSteps => _entries.Exists(static entry => entry.Step is not null || entry.Tween is { HasSteps: true });

    public void Add(double second, Tween? tween, Action? step)
    {
        var entry = new Entry(second, tween, step);
        // Inserting before the first later entry keeps entries with equal starts in the order they
        // were added.
        var at = _entries.FindIndex(other => other.Second > second);
        _entries.Insert(at < 0 ? _entries.Count : at, entry);
    }

    public void Stop()
    {
        _stopped = true;
        foreach (var entry in _entries)
            entry.Tween?.Stop();
    }

    public void Seek(double time, int round, bool backwards)
    {
        if (round != _round)
        {
            // Finish the previous repetition before starting the next.
            if (!backwards)
                Play(double.PositiveInfinity);
            _round = round;
            // Tweens that completed still accept Seek, so clearing the marks lets them move again
            // in the new round.
            foreach (var entry in _entries)
                entry.Done = false;
        }

        (_time, _backwards) = (time, backwards);
        if (backwards)
            PlayBack(time);
        else
            Play(time);
    }

    private void Play(double time)
    {
        foreach (var entry in _entries)
        {
            // A step may have stopped the whole sequence.
            if (_stopped || entry.Done || entry.Second > time)
                continue;

            if (entry.Tween is not { } tween)
            {
                // Marked before the call, so that a step that finishes its own sequence does not
                // run twice.
                entry.Done = true;
                entry.Step!();
                continue;
            }

            var end = entry.Second + tween.TotalSeconds;
            entry.Done = time >= end;
            // A tween from 2 to 3 is sought to 0.5 at time 2.5, and to exactly its full length at
            // 3.4, however late the frame.
            tween.Seek(entry.Done ? tween.TotalSeconds : Math.Min(time, end) - entry.Second);
            if (entry.Done)
                tween.End();
        }
    }

    private void PlayBack(double time)
    {
        // Later entries go first, so that where two tweens set the same property, the earlier one
        // has the last word. Those not yet reached are held at their start.
        for (var i = _entries.Count - 1; i >= 0; i--)
            _entries[i].Tween?.Seek(Math.Max(0, time - _entries[i].Second));
    }

    private sealed class Entry(double second, Tween? tween, Action? step)
    {
        public double Second => second;

        public Tween? Tween => tween;

        public Action? Step => step;

        public bool Done { get; set; }
    }
}
