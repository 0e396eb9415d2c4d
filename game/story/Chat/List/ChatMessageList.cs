using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>The conversation: everything that was played and can be seen, in order. What is new grows at its lower end, and the rest makes room.</summary>
public sealed class ChatMessageList : RecyclingList<BaseChatActionController, ChatMessageViewsHolder>
{
    private const double GlideSeconds = 0.25;

    public ChatMessageList()
    {
        Name = nameof(ChatMessageList);

        // Below the newest line there is room for a smile on it.
        Padding = new(0, 4, 0, 14);
    }

    /// <summary>The newest one stands at the end, whoever had scrolled away comes back to it.</summary>
    public void AddController(BaseChatActionController controller)
    {
        var isAtEnd = IsAtRestAtEnd;
        Items.Add(controller);
        GoToEnd(isAtEnd);
        FindRow(controller)?.Arrive();
    }

    /// <summary>In place of all others, and at once at the end.</summary>
    public void AddControllers(IEnumerable<BaseChatActionController> controllers)
    {
        SetItems(controllers, atEnd: true);
        LayoutNow();
    }

    /// <summary>The item has another height: typing has become a line, a photo was bought.</summary>
    public void RefreshItemsSize(BaseChatActionController controller)
    {
        if (FindRow(controller) is { } row)
            row.GrowFrom(row.Size.Y);
        if (Items.Count > 0 && Items[^1] == controller)
            GoToEnd(IsAtRestAtEnd);
    }

    /// <summary>The same, for what was put on an item.</summary>
    public void RefreshItemsSize(ChatMessageViewsHolder item)
    {
        if (item.Controller is { } controller)
            RefreshItemsSize(controller);
    }

    /// <summary>Photos that were missing have arrived.</summary>
    public void RefreshPictures()
    {
        foreach (var row in Rows.ToArray())
        {
            if (row.Controller is BasePhotoController or ChatOnlyPhotoController)
                Refresh(row.Controller);
        }
    }

    /// <summary>What stood before it is the newest again.</summary>
    public void RemoveViewHolder(BaseChatActionController controller)
    {
        Items.Remove(controller);
        ShowEnd();
    }

    public void RemoveAll() => SetItems([]);

    private bool IsAtRestAtEnd => !Moving && Offset >= MaxOffset - 1;

    protected override void PlaceContent()
    {
        base.PlaceContent();

        // A short conversation stands above the answers, not under the header.
        Position = new(0, Math.Max(0, Size.Y - ContentLength));
    }

    private void GoToEnd(bool isThere)
    {
        // A list that stands at its end stays there, however its last item grows.
        if (isThere)
            ShowEnd();
        else if (!Moving)
            ScrollToEnd(GlideSeconds);
        LayoutNow();
    }
}
