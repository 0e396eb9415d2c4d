using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A character enters, leaves or changes mood. The date goes on meanwhile.</summary>
public sealed class DateCharacterController(
    ChatAction chatAction,
    DateView dateView,
    ProgressManager progressManager,
    AssetBundleManager assetBundleManager,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private readonly DateCharacter _characterData = (DateCharacter)chatAction;

    /// <summary>With two partners an action names a placeholder, and its person number picks the drawing.</summary>
    public override void Initialize()
    {
        if (string.IsNullOrWhiteSpace(_characterData.PersonId))
            return;

        var drawings = progressManager.CurrentBook?.DateChatAtlasIdDictionary.Find(data => data.ResourceId == _characterData.ImageId);
        _characterData.ImageId = drawings?.ResourceNames.ElementAtOrDefault(_characterData.PersonNumber) ?? _characterData.ImageId;
    }

    public override void UpdateInputView()
    {
        frames.Run(PreloadView);
        progressManager.SaveDateCharacterAction(_characterData);
    }

    public override Task PreloadView() => dateView.SetCharacter(assetBundleManager, _characterData);
}
