/*
 * Checks whether the reward is still due, adds its sympathy, pauses briefly and then leaves the
 * popup to StoryReward.
 */
namespace Kestrune.Controllers.ChatControllers;

/// <summary>Gives a sympathy reward in the middle of a chapter. The story waits until it is collected.</summary>
public sealed class ChatSympathyRewardController(
    ChatAction chatAction,
    ProgressManager progressManager,
    RewardsParams rewardsParams,
    StoryReward storyReward,
    IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 0.5;

    private readonly SympathyRewardData _sympathyRewardData = (SympathyRewardData)chatAction;

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        // A reward already collected is recognised by its UID in the book progress, and the story
        // goes straight on.
        if (!storyReward.IsDue(_sympathyRewardData))
            return [];

        progressManager.AddSympathy(_sympathyRewardData.SympathyProgress, _sympathyRewardData.SympathyTotal);
        // False means the pause was cut short. No popup is requested and the reward stays due,
        // because only collecting it records the UID.
        if (!await frames.Delay(PauseSeconds, stop))
            return [];

        await storyReward.Give(_sympathyRewardData, new ShowSympathyRewardPopupSignal
        {
            ProfileName = Localization.Get(progressManager.CurrentProfile?.ProfileName ?? ""),
            Reward = rewardsParams.ChapterSympathyReward,
        }, stop);
        return [];
    }
}
