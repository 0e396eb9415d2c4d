namespace Kestrune.Controllers;

/// <summary>The number of chats that can go on.</summary>
internal sealed class ChatsBadge(ProgressManager progressManager) : MainScreenBadge(MenuTabs.Messages)
{
    public override int Count => progressManager.GetActiveChatsCount();
}
