namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line of any kind on a date. It stays until the player taps.</summary>
public abstract class DateLineController(ChatAction chatAction) : BaseChatInputActionController(chatAction)
{
    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        await advance.WhenCancelled();
        return [];
    }
}
