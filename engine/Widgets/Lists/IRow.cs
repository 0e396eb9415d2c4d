namespace Kestrune.Engine;

/// <summary>A view that shows one item of a list, and later another one.</summary>
public interface IRow<in TItem>
{
    /// <summary>Every field is set here: the row may have shown another item before.</summary>
    void Show(TItem item);

    /// <summary>The item has left the view: the moment to stop what still runs for it.</summary>
    void Hide()
    {
    }
}
