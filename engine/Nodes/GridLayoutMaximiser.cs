namespace Kestrune.Engine;

/// <summary>A grid whose cells grow to fill the available space. If only columns or only rows are set, the cells are square.</summary>
public class GridLayoutMaximiser : Grid
{
    /// <summary>0: as many as the children need.</summary>
    public int Rows { get; set => ChangeLayout(ref field, value); }

    /// <summary>The maximum total height when both columns and rows are set.</summary>
    public float MaxHeightGrid { get; set => ChangeLayout(ref field, value); } = 500;

    protected override Vector2 CellIn(Vector2 room) => (Columns, Rows) switch
    {
        ( > 0, > 0) => new(Divide(room.X, Columns, Spacing), Divide(Math.Min(room.Y, MaxHeightGrid), Rows, RowSpacing)),
        ( > 0, _) => new(Divide(room.X, Columns, Spacing)),
        (_, > 0) => new(Divide(room.Y, Rows, RowSpacing)),
        _ => Cell,
    };

    /// <summary>In unbounded space the children decide the size.</summary>
    private static float Divide(float room, int cells, float spacing) => float.IsFinite(room) ? (room - (spacing * (cells - 1))) / cells : 0;
}
