namespace Kestrune.Views;

/// <summary>A plain list item with an icon and a title. See <see cref="ChatMessageList.CreateRandomModel"/>.</summary>
public sealed class ListItemModel
{
    public int IconIndex { get; init; }

    /// <summary>The item has not been measured with its title yet.</summary>
    public bool HasPendingSizeChange { get; set; }

    public string Title { get; init; } = "";
}
