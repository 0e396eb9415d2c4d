using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>A recycling list of played actions that only grows, at its lower end, and keeps the newest item in view.</summary>
public class ChatAdapter : RecyclingList<BaseChatActionController, ChatMessageViewsHolder>
{
    private const double GlideSeconds = 0.25;

    public ChatAdapter()
    {
        // The bottom padding leaves room for a smile on the newest line.
        Padding = new(0, 4, 0, 14);
    }

    private bool IsAtRestAtEnd => !Moving && Offset >= MaxOffset - 1;

    /// <summary>Appends an item and scrolls to it.</summary>
    public void AddController(BaseChatActionController controller)
    {
        var isAtEnd = IsAtRestAtEnd;
        Items.Add(controller);
        GoToEnd(isAtEnd);
        FindRow(controller)?.Arrive();
    }

    /// <summary>Replaces all items and jumps to the end.</summary>
    public void AddControllers(IEnumerable<BaseChatActionController> controllers)
    {
        SetItems(controllers, atEnd: true);
        LayoutNow();
    }

    /// <summary>Animates the item to its new height, if its controller has a size change pending.</summary>
    /// <param name="isBelowLine">The change is below the item's line, which then moves together with the items above it.</param>
    public void RefreshItemsSize(ChatMessageViewsHolder item, bool isBelowLine = false)
    {
        if (item.Controller is not { HasPendingVisualSizeChange: true } controller)
            return;

        controller.HasPendingVisualSizeChange = false;
        item.GrowFrom(item.Size.Y, isBelowLine ? Justify.Start : Justify.End);
        if (Items[^1] == controller)
            GoToEnd(IsAtRestAtEnd);
        else
            LayoutNow();
    }

    protected override void PlaceContent()
    {
        base.PlaceContent();

        // A short conversation is aligned to the bottom, next to the answers.
        Position = new(0, Math.Max(0, Size.Y - ContentLength));
    }

    private void GoToEnd(bool isThere)
    {
        // ShowEnd pins the list to its end while the last item grows.
        if (isThere)
            ShowEnd();
        else if (!Moving)
            ScrollToEnd(GlideSeconds);
        LayoutNow();
    }
}
