namespace Kestrune.Engine;

/// <summary>A reusable view for one item of a recycling list.</summary>
public interface IRow<in TItem>
{
    /// <summary>Must set every field, because the row may have shown another item before.</summary>
    void Show(TItem item);

    /// <summary>Called when the item scrolls out of view. Stop its animations and loads here.</summary>
    void Hide()
    {
    }
}
