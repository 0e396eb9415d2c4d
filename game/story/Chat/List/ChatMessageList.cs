using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Views;

/// <summary>The chat screen's message list. Its items can also be removed, for a finished download or a reload.</summary>
public sealed class ChatMessageList : ChatAdapter
{
    public ChatMessageList()
    {
        Name = nameof(ChatMessageList);
    }

    /// <summary>A placeholder for trying out item sizes without a book.</summary>
    public static ListItemModel CreateRandomModel(Random random)
    {
        string[] words = ["hello", "coffee", "tonight", "maybe", "smile", "later"];
        return new() { Title = string.Join(' ', random.GetItems(words, random.Next(1, 20))), HasPendingSizeChange = true };
    }

    /// <summary>Redraws the visible photos, after their pictures were downloaded.</summary>
    public void RefreshPictures()
    {
        foreach (var row in Rows.ToArray())
        {
            if (row.Controller is BasePhotoController or ChatOnlyPhotoController)
                Refresh(row.Controller);
        }
    }

    public void RemoveViewHolder(BaseChatActionController controller)
    {
        Items.Remove(controller);
        ShowEnd();
    }

    /// <summary>Removes the last item, if there is one.</summary>
    public void RemoveItem()
    {
        if (Items is [.., var last])
            RemoveViewHolder(last);
    }

    public void RemoveAll() => SetItems([]);
}
