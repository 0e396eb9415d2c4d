using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>The conversation: everything that was played and can be seen, in order.</summary>
public sealed class ChatMessageList : RecyclingList<BaseChatActionController, ChatMessageViewsHolder>
{
    private const double GlideSeconds = 0.25;

    private Tween? _gapTween;

    public ChatMessageList()
    {
        Name = nameof(ChatMessageList);
        Spacing = 8;
        Padding = new(0, 12, 0, 10);
    }

    /// <summary>The newest one comes into view.</summary>
    public void AddController(BaseChatActionController controller)
    {
        Items.Add(controller);
        GlideToEnd();
    }

    /// <summary>In place of all others, and at once at the end.</summary>
    public void AddControllers(IEnumerable<BaseChatActionController> controllers)
    {
        SetItems(controllers, atEnd: true);
        LayoutNow();
        Position = new(0, Gap);
    }

    /// <summary>The item has another height: typing has become a line, a photo was bought.</summary>
    public void RefreshItemsSize(BaseChatActionController controller)
    {
        var isLast = Items.Count > 0 && Items[^1] == controller;
        Remeasure(controller);
        if (isLast)
            GlideToEnd();
    }

    /// <summary>The same, for what was put on an item.</summary>
    public void RefreshItemsSize(ChatMessageViewsHolder item)
    {
        if (item.Controller is { } controller)
            RefreshItemsSize(controller);
    }

    public void RemoveController(BaseChatActionController controller) => Items.Remove(controller);

    public void RemoveAll() => SetItems([]);

    /// <summary>What a short conversation leaves free: it stands above the answers, not under the header.</summary>
    private float Gap => Math.Max(0, Size.Y - ContentLength);

    private void GlideToEnd()
    {
        LayoutNow();
        _gapTween?.Stop();
        _gapTween = this.MoveYTo(Gap, GlideSeconds);
        ScrollToEnd(GlideSeconds);
    }
}
