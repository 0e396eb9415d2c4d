/*
 * Lays out a row or a column with the same code by indexing vectors with an axis, 0 for x and 1
 * for y. Measuring and arranging both go through Divide, which writes the main-axis length of each
 * child that takes part into _lengths and leaves the filling children to Share. Arranging then
 * reads these lengths, so it has to run Divide for its own room first.
 */
namespace Kestrune.Engine;

/// <summary>The base of <see cref="Row"/> and <see cref="Column"/>: lays out children along one axis.</summary>
public abstract class Line : Layout
{
    private readonly int _along;
    private readonly int _across;
    private Justify _justify;
    /// <summary>
    /// Indexed like Children and reused between passes. Entries of inactive or floating children
    /// are not written, so they may be left over from earlier and must not be read.
    /// </summary>
    private float[] _lengths = [];

    private protected Line(int along)
    {
        _along = along;
        _across = 1 - along;
    }

    /// <summary>Main-axis distribution of the children when there is space left.</summary>
    public Justify Justify
    {
        get => _justify;
        set => ChangeLayout(ref _justify, value);
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var given = _along == 0 ? WidthIsGiven : HeightIsGiven;
        var acrossGiven = _along == 0 ? HeightIsGiven : WidthIsGiven;
        return Divide(room, given, acrossGiven);
    }

    protected override void ArrangeContent(Vector2 start, Vector2 room)
    {
        // The size is final by now, so both axes count as given: shares take up all that is left,
        // and children may stretch.
        var used = Divide(room, true, true)[_along];
        var free = room[_along] - used;
        // Spacing is already part of used. With Between, a room of 100 and three children of 20
        // without spacing, 40 is free and the gap is 20, so they start at 0, 40 and 80. If the
        // children overflow, free is negative: Center lets them stick out on both sides, and
        // Between packs them from the start.
        var (offset, gap) = Justify switch
        {
            Justify.Center => (free / 2, 0f),
            Justify.End => (free, 0f),
            Justify.Between when free > 0 => (0f, free / Math.Max(1, Children.Count(TakesPart) - 1)),
            _ => (0f, 0f),
        };

        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (!TakesPart(child))
                continue;

            var size = SizeAcross(child, _lengths[i], room[_across], true);
            // The length from Divide wins over the new measurement, as the free space was worked
            // out from it.
            size[_along] = _lengths[i];

            var before = child.Margin.Start;
            var margin = child.Margin.Sum;
            var slot = start + before;
            slot[_along] += offset;
            slot[_across] += Across(child.Anchor.Parent[_across], child.Anchor.Own[_across], child.Anchor.IsSet, room[_across] - margin[_across], size[_across]);
            child.Place(slot, size);
            offset += size[_along] + margin[_along] + Spacing + gap;
        }
    }

    private static Length LengthOf(Node child, int axis) => axis == 0 ? child.Width : child.Height;

    /// <summary>Computes each child's main-axis length and returns the total size.</summary>
    private Vector2 Divide(Vector2 room, bool alongGiven, bool acrossGiven)
    {
        if (_lengths.Length < Children.Count)
            _lengths = new float[Math.Max(4, Children.Count * 2)];

        var total = Vector2.Zero;
        var weights = 0f;
        var count = 0;

        // Count fixed lengths first, so that a text earlier in the line knows how much space is left.
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (!TakesPart(child))
                continue;

            count++;
            total[_along] += child.Margin.Sum[_along];
            var length = LengthOf(child, _along);
            if (length.IsShare)
                weights += length.Value;
            else if (length.IsUnits)
                total[_along] += length.Value;
        }

        // Without this, an empty line would add a negative spacing below.
        if (count == 0)
            return total;

        total[_along] += Spacing * (count - 1);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (!TakesPart(child) || LengthOf(child, _along).IsShare)
                continue;

            var fixedLength = LengthOf(child, _along).IsUnits ? LengthOf(child, _along).Value : 0;
            // The child's own fixed length is already in the total, so it is added back. With a
            // room of 100, spacing 10, and a text before an icon of 30 units, the total starts at
            // 40 and the text may take 60. If it takes 50, the total becomes 90. Among fitting
            // children, earlier ones are served first.
            var left = Math.Max(0, room[_along] - total[_along] + fixedLength);
            var size = SizeAcross(child, null, room[_across], acrossGiven, left);
            _lengths[i] = size[_along];
            total[_along] += size[_along] - fixedLength;
            total[_across] = Math.Max(total[_across], size[_across] + child.Margin.Sum[_across]);
        }

        // Shares come last because they divide only what the other children left over.
        if (weights > 0)
            Share(room, weights, alongGiven, acrossGiven, ref total);

        return total;
    }

    /// <summary>
    /// Distributes the remaining space among the filling children by weight. A line that fits its content gives each at least what it needs.
    /// </summary>
    private void Share(Vector2 room, float weights, bool alongGiven, bool acrossGiven, ref Vector2 total)
    {
        var left = Math.Max(0, room[_along] - total[_along]);
        var unit = left / weights;
        if (!alongGiven)
        {
            // The neediest child sets the unit, so that the weights still hold. With 100 left and
            // weights 1 and 3, the unit is 25; if the children need 10 and 45, it drops to max(10,
            // 15) = 15, giving 15 and 45. In unbounded room this is what keeps the lengths finite.
            var needed = 0f;
            for (var i = 0; i < Children.Count; i++)
            {
                var child = Children[i];
                if (TakesPart(child) && LengthOf(child, _along) is { IsShare: true } length)
                    needed = Math.Max(needed, SizeAcross(child, null, room[_across], acrossGiven, left)[_along] / length.Value);
            }

            unit = Math.Min(unit, needed);
        }

        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (!TakesPart(child) || LengthOf(child, _along) is not { IsShare: true } length)
                continue;

            var size = SizeAcross(child, unit * length.Value, room[_across], acrossGiven);
            // The measured length is recorded, not the share offered, so that the total agrees
            // with _lengths.
            _lengths[i] = size[_along];
            total[_along] += size[_along];
            total[_across] = Math.Max(total[_across], size[_across] + child.Margin.Sum[_across]);
        }
    }

    /// <summary>Measures a child whose main-axis length is fixed or limited.</summary>
    private Vector2 SizeAcross(Node child, float? along, float across, bool acrossGiven, float limit = 0)
    {
        var room = Vector2.Zero;
        // A null along means that the child chooses its length, with limit as the room offered;
        // otherwise limit is ignored.
        room[_along] = along ?? limit;
        room[_across] = Math.Max(0, across - child.Margin.Sum[_across]);

        var length = LengthOf(child, _across);
        // Nothing stretches while the line is still finding its own cross size, or one filling
        // child would claim the whole room for it. An anchored child that fits its content keeps
        // its own size, which the anchor needs to place it.
        var stretched = acrossGiven && (length.IsShare || (length.IsFit && Align == Align.Stretch && !child.Anchor.IsSet));
        return _along == 0
            ? child.SizeIn(room, along is not null, stretched)
            : child.SizeIn(room, stretched, along is not null);
    }
}

/// <summary>Children side by side.</summary>
public class Row() : Line(0);

/// <summary>Children one below the other.</summary>
public class Column() : Line(1);
