using Kestrune.Manager;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Lays an evening photo into the gallery without a word.</summary>
public sealed class ExtraPhotoController(ChatAction chatAction, ProgressManager progressManager) : BaseChatInputActionController(chatAction)
{
    public override void Initialize() => progressManager.PhotoUnlock((Photo)ChatAction);
}
