namespace Kestrune.Controllers.ChatControllers;

/// <summary>Adds an evening photo to the gallery. Nothing is shown in the chat.</summary>
public sealed class ExtraPhotoController(ChatAction chatAction, ProgressManager progressManager) : BaseChatInputActionController(chatAction)
{
    public override void Initialize() => progressManager.PhotoUnlock((Photo)ChatAction);
}
