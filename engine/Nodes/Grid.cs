namespace Kestrune.Engine;

/// <summary>Children in cells of one size, row by row.</summary>
public class Grid : Layout
{
    private int _columns;
    private Vector2 _cell;
    private float? _rowSpacing;

    /// <summary>0 fits as many columns as possible.</summary>
    public int Columns
    {
        get => _columns;
        set => ChangeLayout(ref _columns, value);
    }

    /// <summary>The cell size. Width 0 divides the available width among the columns; height 0 fits each row to its tallest child.</summary>
    public Vector2 Cell
    {
        get => _cell;
        set => ChangeLayout(ref _cell, value);
    }

    /// <summary>The spacing between rows; defaults to the column spacing.</summary>
    public float RowSpacing
    {
        get => _rowSpacing ?? Spacing;
        set => ChangeLayout(ref _rowSpacing, value);
    }

    protected override Vector2 MeasureContent(Vector2 room) => Run(Vector2.Zero, room, place: false);

    protected override void ArrangeContent(Vector2 start, Vector2 room) => Run(start, room, place: true);

    /// <summary>The cell size for the available space. Zero means the same as in <see cref="Cell"/>.</summary>
    protected virtual Vector2 CellIn(Vector2 room) => Cell;

    private Vector2 Run(Vector2 start, Vector2 room, bool place)
    {
        var children = Children.Where(TakesPart).ToList();
        if (children.Count == 0)
            return Vector2.Zero;

        var cell = CellIn(room);
        var columns = CountColumns(room.X, cell.X, children.Count);
        var width = cell.X > 0 ? cell.X
            : float.IsFinite(room.X) ? (room.X - (Spacing * (columns - 1))) / columns
            : children.Max(child => child.PreferredSize().X + child.Margin.Horizontal);
        var total = new Vector2((columns * width) + (Spacing * (columns - 1)), 0);
        var left = Align switch
        {
            Align.Center => (room.X - total.X) / 2,
            Align.End => room.X - total.X,
            _ => 0,
        };

        for (var first = 0; first < children.Count; first += columns)
        {
            if (first > 0)
                total.Y += RowSpacing;

            var row = children.GetRange(first, Math.Min(columns, children.Count - first));
            var height = cell.Y > 0 ? cell.Y : row.Max(child => HeightIn(child, width));
            if (place)
            {
                for (var i = 0; i < row.Count; i++)
                    PlaceByAnchor(row[i], start + new Vector2(left + (i * (width + Spacing)), total.Y), new(width, height));
            }

            total.Y += height;
        }

        return total;
    }

    private static float HeightIn(Node child, float width) =>
        child.SizeIn(new(width - child.Margin.Horizontal, float.PositiveInfinity), child.Width.IsShare, false).Y + child.Margin.Vertical;

    private int CountColumns(float room, float cell, int children)
    {
        if (Columns > 0)
            return Columns;

        if (cell <= 0)
            throw new InvalidOperationException($"{this} needs a number of columns or the width of a cell.");

        return float.IsFinite(room) ? Math.Max(1, (int)((room + Spacing + 0.01f) / (cell + Spacing))) : children;
    }
}
