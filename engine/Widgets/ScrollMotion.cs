namespace Kestrune.Engine;

/// <summary>Scroll physics: inertia after a drag and the spring back from overscroll.</summary>
internal sealed class ScrollMotion
{
    /// <summary>The fraction of the speed that remains after one second.</summary>
    private const float SpeedKept = 0.135f;
    private const float MaxSpeed = 6000;
    private const float Resistance = 0.55f;
    private const float RestSpeed = 6;
    private const float SpringRate = 16;
    private const float GlideRate = 18;

    private float _pulled;
    private float _speed;
    private float? _glideTo;

    /// <summary>True while being dragged.</summary>
    public bool Held { get; private set; }

    public void Stop()
    {
        Held = false;
        _speed = 0;
        _glideTo = null;
    }

    /// <summary>Touch down stops inertia, but not the spring back from overscroll.</summary>
    public void Touch(float offset, float max)
    {
        _glideTo = null;
        if (offset >= 0 && offset <= max)
            _speed = 0;
    }

    public void Hold(float offset, float max, float view)
    {
        Stop();
        Held = true;

        // Grabbed during overscroll: invert the rubber band to get the matching drag distance.
        var end = Math.Clamp(offset, 0, max);
        var shown = Math.Min(Math.Abs(offset - end), view * 0.9f);
        _pulled = end + MathF.CopySign((1 / (1 - shown / Math.Max(1, view)) - 1) * view / Resistance, offset - end);
    }

    /// <summary>Applies a drag movement and returns the new offset.</summary>
    public float Pull(float delta, float max, float view)
    {
        _pulled += delta;
        var end = Math.Clamp(_pulled, 0, max);

        // Rubber band: resistance grows with the overscroll.
        var beyond = _pulled - end;
        var followed = (1 - 1 / (Math.Abs(beyond) * Resistance / Math.Max(1, view) + 1)) * view;
        return end + MathF.CopySign(followed, beyond);
    }

    public void Release(float offset, float speed)
    {
        Held = false;
        _pulled = offset;
        _speed = Math.Clamp(speed, -MaxSpeed, MaxSpeed);
    }

    public void Glide(float offset, float by, float max)
    {
        Held = false;
        _speed = 0;
        _glideTo = Math.Clamp((_glideTo ?? offset) + by, 0, max);
    }

    public void Shift(float by)
    {
        _pulled += by;
        _glideTo += by;
    }

    /// <summary>False when it has come to rest.</summary>
    public bool Step(float from, float max, float seconds, out float offset)
    {
        offset = from;
        if (Held)
            return false;

        if (_glideTo is { } target)
        {
            offset = target + (from - target) * MathF.Exp(-GlideRate * seconds);
            if (Math.Abs(offset - target) > 0.3f)
                return true;

            offset = target;
            _glideTo = null;
            return false;
        }

        var end = Math.Clamp(from, 0, max);
        if (from != end)
        {
            SpringBack(from - end, seconds, out var beyond);
            offset = end + beyond;
            return beyond != 0;
        }

        var kept = MathF.Pow(SpeedKept, seconds);
        offset = from + _speed * (kept - 1) / MathF.Log(SpeedKept);
        _speed *= kept;
        if (Math.Abs(_speed) > RestSpeed || offset < 0 || offset > max)
            return true;

        _speed = 0;
        return false;
    }

    /// <summary>A critically damped spring.</summary>
    private void SpringBack(float before, float seconds, out float after)
    {
        var decay = MathF.Exp(-SpringRate * seconds);
        var rate = _speed + SpringRate * before;
        after = (before + rate * seconds) * decay;
        _speed = (_speed - SpringRate * rate * seconds) * decay;
        if (Math.Abs(after) >= 0.3f || Math.Abs(_speed) > RestSpeed * 4)
            return;

        after = 0;
        _speed = 0;
    }
}
