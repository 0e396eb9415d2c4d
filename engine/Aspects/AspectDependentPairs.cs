namespace Kestrune.Engine;

/// <summary>Sets the offset from the node's anchor.</summary>
public sealed class AspectDependentAnchoredPosition(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => view.Position = value;
}

/// <summary>Sets the offset from the parent's pivot to the node's pivot, replacing its anchor.</summary>
public sealed class AspectDependentLocalPosition(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => (view.Anchor, view.Position) = (new(view.Parent!.Pivot, view.Pivot), value);
}

/// <summary>Sets width and height.</summary>
public sealed class AspectDependentSizeDelta(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => (view.Width, view.Height) = (value.X, value.Y);
}

/// <summary>Sets a grid's column and row spacing.</summary>
public sealed class AspectDependentGridSpacing(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value)
    {
        var grid = (Grid)view;
        (grid.Spacing, grid.RowSpacing) = (value.X, value.Y);
    }
}

/// <summary>Sets a grid's cell size.</summary>
public sealed class AspectDependentGridSize(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value) => ((Grid)view).Cell = value;
}

/// <summary>Sets a layout's left and right padding, in whole units.</summary>
public sealed class AspectDependentLeftRightPadding(params (float Aspect, float X, float Y)[] values) : AspectDependentVector2Element(values)
{
    protected override void Apply(Node view, Vector2 value)
    {
        var layout = (Layout)view;
        layout.Padding = layout.Padding with { Left = (int)value.X, Right = (int)value.Y };
    }
}
