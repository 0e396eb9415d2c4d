namespace Kestrune.Engine;

/// <summary>Sets the canvas width in units.</summary>
public sealed class AspectDependentCanvasScaler(params (float Aspect, float Value)[] values) : AspectDependentFloatElement(values)
{
    protected override void Apply(Node view, float value) => view.Stage!.ReferenceWidth = value;
}

/// <summary>Sets a label's font size, rounded to whole units. The line height scales with it.</summary>
public class AspectDependentFontSize(params (float Aspect, float Value)[] values) : AspectDependentFloatElement(values)
{
    protected override void Apply(Node view, float value)
    {
        var (label, size) = ((Label)view, MathF.Round(value, MidpointRounding.ToEven));
        label.Style = label.Style with { Size = size, LineHeight = label.Style.LineHeight * size / label.Style.Size };
    }
}

/// <summary>Sets the maximum font size of a label that shrinks to fit. Its minimum size stays the same.</summary>
public sealed class AspectDependentAutoFontSize(params (float Aspect, float Value)[] values) : AspectDependentFontSize(values)
{
    private float? _smallest;

    protected override void Apply(Node view, float value)
    {
        var label = (Label)view;
        _smallest ??= label.MinScale < 1 ? label.Style.Size * label.MinScale : float.PositiveInfinity;
        base.Apply(view, value);
        label.MinScale = Math.Min(1, _smallest.Value / label.Style.Size);
    }
}

public sealed class AspectDependentScale(params (float Aspect, float Value)[] values) : AspectDependentFloatElement(values)
{
    protected override void Apply(Node view, float value) => view.Scale = new(value);
}

/// <summary>Sets the spacing of a row or column.</summary>
public sealed class AspectDependentSpacing(params (float Aspect, float Value)[] values) : AspectDependentFloatElement(values)
{
    protected override void Apply(Node view, float value) => ((Layout)view).Spacing = value;
}
