namespace Kestrune.Engine;

/// <summary>Where the pointer has been in the last moments. A finger counts as resting where it was lifted.</summary>
internal sealed class PointerPath
{
    private static readonly TimeSpan Kept = TimeSpan.FromSeconds(2);

    private readonly List<(TimeSpan Time, Vector2 Place)> _steps = [];

    public void Add(TimeSpan time, Vector2 place)
    {
        // One place for each frame is enough, and of the old ones the last.
        _steps.RemoveAll(step => step.Time == time);
        _steps.RemoveRange(0, Math.Max(0, _steps.FindLastIndex(step => step.Time < time - Kept)));
        _steps.Add((time, place));
    }

    /// <summary>Forgets where the pointer was before.</summary>
    public void Restart(TimeSpan time, Vector2 place)
    {
        _steps.Clear();
        Add(time, place);
    }

    /// <summary>Null if the pointer has come later.</summary>
    public Vector2? At(TimeSpan time)
    {
        var step = _steps.FindLastIndex(step => step.Time <= time);
        return step < 0 ? null : _steps[step].Place;
    }
}
