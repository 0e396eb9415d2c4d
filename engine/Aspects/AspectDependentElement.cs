namespace Kestrune.Engine;

/// <summary>
/// Sets one property of a node from the screen's aspect ratio (height / width). Values are given for a few ratios, interpolated between them and
/// clamped outside. Attach it through <see cref="Node.ByAspect"/>.
/// </summary>
public abstract class AspectDependentElement
{
    protected const float Tablet = 1.3333f;
    protected const float Phone = 1.7778f;

    /// <summary>True once the value has been applied to the node.</summary>
    public bool Ready { get; private set; }

    internal void Update(Node view, float aspect)
    {
        UpdateInternal(view, aspect);
        Ready = true;
    }

    protected abstract void UpdateInternal(Node view, float aspect);

    protected static Vector2 LookUp(IEnumerable<(float Aspect, float X, float Y)> points, float aspect)
    {
        var sorted = points.OrderBy(static point => point.Aspect).Select(static point => (point.Aspect, Value: new Vector2(point.X, point.Y))).ToArray();
        var above = Array.FindIndex(sorted, point => point.Aspect > aspect);
        if (above <= 0)
            return sorted[above == 0 ? 0 : ^1].Value;

        var (from, to) = (sorted[above - 1], sorted[above]);
        return Vector2.Lerp(from.Value, to.Value, (aspect - from.Aspect) / (to.Aspect - from.Aspect));
    }
}

/// <summary>An aspect-dependent number. Without points it runs from 0 on a tablet to 1 on a phone.</summary>
public abstract class AspectDependentFloatElement((float Aspect, float Value)[] values) : AspectDependentElement
{
    private readonly (float Aspect, float Value)[] _values = values is [] ? [(Tablet, 0), (Phone, 1)] : values;

    public float Value { get; private set; }

    protected sealed override void UpdateInternal(Node view, float aspect)
    {
        Value = LookUp(_values.Select(static point => (point.Aspect, point.Value, 0f)), aspect).X;
        Apply(view, Value);
    }

    protected abstract void Apply(Node view, float value);
}

/// <summary>An aspect-dependent pair of numbers.</summary>
public abstract class AspectDependentVector2Element((float Aspect, float X, float Y)[] values) : AspectDependentElement
{
    private readonly (float Aspect, float X, float Y)[] _values = values is [] ? [(Tablet, 0, 0), (Phone, 1, 1)] : values;

    protected sealed override void UpdateInternal(Node view, float aspect) => Apply(view, LookUp(_values, aspect));

    protected abstract void Apply(Node view, Vector2 value);
}
