namespace Kestrune.Views.Tabs;

/// <summary>The chats with everybody whom the player has matched.</summary>
public sealed class MessagesTabView : BaseTabView
{
    public MessagesTabView()
    {
        Children = [new PageBackground()];
    }
}
