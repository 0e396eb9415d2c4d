namespace Kestrune.Engine;

/// <summary>A grid whose cells are as large as its room allows. With only its columns or only its rows counted, they are square.</summary>
public class GridLayoutMaximiser : Grid
{
    /// <summary>0: as many as the children need.</summary>
    public int Rows { get; set => ChangeLayout(ref field, value); }

    /// <summary>Where both are counted, the rows share no more height than this.</summary>
    public float MaxHeightGrid { get; set => ChangeLayout(ref field, value); } = 500;

    protected override Vector2 CellIn(Vector2 room) => (Columns, Rows) switch
    {
        ( > 0, > 0) => new(Divide(room.X, Columns, Spacing), Divide(Math.Min(room.Y, MaxHeightGrid), Rows, RowSpacing)),
        ( > 0, _) => new(Divide(room.X, Columns, Spacing)),
        (_, > 0) => new(Divide(room.Y, Rows, RowSpacing)),
        _ => Cell,
    };

    /// <summary>A room without end leaves the size to the children.</summary>
    private static float Divide(float room, int cells, float spacing) => float.IsFinite(room) ? (room - (spacing * (cells - 1))) / cells : 0;
}
