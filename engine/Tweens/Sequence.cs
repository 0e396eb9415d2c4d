namespace Kestrune.Engine;

/// <summary>Tweens one after the other or together: <c>card.Sequence().Then(fadeOut).Do(swapPhoto).Then(fadeIn).Play()</c>.</summary>
public sealed class Sequence
{
    private readonly Node _node;
    private readonly Timeline _timeline = new();
    private double _last;

    internal Sequence(Node node)
    {
        _node = node;
    }

    /// <summary>Appends the tween after everything added so far.</summary>
    public Sequence Then(Tween tween) => At(_timeline.Seconds, tween);

    /// <summary>Starts the tween together with the previous one.</summary>
    public Sequence With(Tween tween) => At(_last, tween);

    public Sequence At(double second, Tween tween)
    {
        Tweener.Release(tween);
        _timeline.Add(second, tween, null);
        _timeline.Seconds = Math.Max(_timeline.Seconds, second + tween.TotalSeconds);
        _last = second;
        return this;
    }

    public Sequence Wait(double seconds)
    {
        _last = _timeline.Seconds;
        _timeline.Seconds += seconds;
        return this;
    }

    public Sequence Do(Action step)
    {
        _timeline.Add(_timeline.Seconds, null, step);
        return this;
    }

    public Tween Play() => Tweener.Start(_node, new Tween(_timeline));
}
