namespace Kestrune.Engine;

/// <summary>A recycling list with several cells in each row.</summary>
public class RecyclingGrid<TItem, TCell> : RecyclingList<TItem, TCell>
    where TCell : Node, IRow<TItem>
{
    public RecyclingGrid()
    {
        Columns = 3;
    }
}
