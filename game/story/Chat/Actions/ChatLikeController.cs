/*
 * Draws a reaction on the last item of the list, grants its experience and pauses for half a
 * second before the story goes on. An action with NoDelayFinished set is only drawn: Initialize
 * turns its animation off and WaitForAction returns before any reward.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>The character likes the player's line.</summary>
public sealed class ChatLikeController(
    ChatAction chatAction,
    ProgressManager progressManager,
    PopupManager popupManager,
    ChatView chatView,
    IFrames frames) : BaseChatActionController(chatAction)
{
    private const double PauseSeconds = 0.5;

    private readonly Like _likeData = (Like)chatAction;

    public override ChatControllerType ChatControllerType => ChatControllerType.LastMessage;

    public override void Initialize()
    {
        if (_likeData.NoDelayFinished)
            _likeData.ShowAnimation = false;
    }

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        item.SmileRight.SetSmileText(_likeData.SmileId);
        if (_likeData.ShowAnimation)
            item.SmileRight.Animate();
        // Cleared on the action, not in the controller, so drawing the item again does not replay
        // the animation.
        _likeData.ShowAnimation = false;
    }

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (_likeData.NoDelayFinished)
            return [];

        // The view may be null here; the experience below is granted all the same.
        chatView.SendSmileExperience(ChatMessageView?.SmileRight);
        progressManager.AddExperience(ExperienceSource.Like, delayed: false);
        popupManager.Effects.PlayReaction();
        await frames.Delay(PauseSeconds, stop);
        return [];
    }
}
