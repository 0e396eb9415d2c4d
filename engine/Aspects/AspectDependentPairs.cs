namespace Kestrune.Engine;

/// <summary>From the place that its anchor gives it.</summary>
public sealed class AspectDependentAnchoredPosition(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => view.Position = value;
}

/// <summary>From its parent's pivot to its own, whatever its anchor was.</summary>
public sealed class AspectDependentLocalPosition(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => (view.Anchor, view.Position) = (new(view.Parent!.Pivot, view.Pivot), value);
}

/// <summary>Width and height.</summary>
public sealed class AspectDependentSizeDelta(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => (view.Width, view.Height) = (value.X, value.Y);
}

/// <summary>Between the columns and between the rows of a grid.</summary>
public sealed class AspectDependentGridSpacing(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value)
    {
        var grid = (Grid)view;
        (grid.Spacing, grid.RowSpacing) = (value.X, value.Y);
    }
}

/// <summary>The cells of a grid.</summary>
public sealed class AspectDependentGridSize(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => ((Grid)view).Cell = value;
}

/// <summary>Of a row, column or grid, in whole units.</summary>
public sealed class AspectDependentLeftRightPadding(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value)
    {
        var layout = (Layout)view;
        layout.Padding = layout.Padding with { Left = (int)value.X, Right = (int)value.Y };
    }
}
