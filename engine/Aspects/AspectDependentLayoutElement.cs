/*
 * Looks up each enabled dimension separately for the current aspect ratio and writes it to the
 * node, leaving the others as they are.
 */
namespace Kestrune.Engine;

/// <summary>Sets a node's preferred and minimum size from the aspect ratio. Only the enabled dimensions change.</summary>
public sealed class AspectDependentLayoutElement : AspectDependentElement
{
    public bool MinWidth { get; init; }

    public bool MinHeight { get; init; }

    public bool PreferredWidth { get; init; }

    public bool PreferredHeight { get; init; }

    public (float Aspect, float Width, float Height)[] MinSizes { get; init; } = [];

    public (float Aspect, float Width, float Height)[] PreferredSizes { get; init; } = [];

    /// <summary>
    /// An enabled dimension needs at least one point in its list, since LookUp throws on an empty
    /// one. Widths of 100 at ratio 1 and 200 at ratio 2 give 150 at 1.5.
    /// </summary>
    protected override void UpdateInternal(Node view, float aspect)
    {
        if (PreferredWidth)
            view.Width = LookUp(PreferredSizes, aspect).X;
        if (PreferredHeight)
            view.Height = LookUp(PreferredSizes, aspect).Y;
        if (MinWidth)
            view.MinSize = view.MinSize with { X = LookUp(MinSizes, aspect).X };
        if (MinHeight)
            view.MinSize = view.MinSize with { Y = LookUp(MinSizes, aspect).Y };
    }
}
