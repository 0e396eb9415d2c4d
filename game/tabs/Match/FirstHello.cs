using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Pays a match's photo gifts when its chat is opened for the first time, unless the match popup's chat button has paid them.</summary>
public sealed class FirstHello(ChatView chatView, ProgressManager progressManager, MatchRewardsDealer dealer, SignalBus signalBus) : IInitializable
{
    public void Initialize() => chatView.SceneStartEvent += ChatViewOnSceneStartEvent;

    private void ChatViewOnSceneStartEvent()
    {
        if (progressManager.CurrentProfile is not { } profile || !progressManager.IsUnansweredMatch(profile))
            return;

        // Earlier versions also noted matches without photo gifts.
        var match = dealer.FindOwed(profile);
        if (match.PhotoGifts.Count == 0)
            progressManager.RemoveUnansweredMatch(profile);
        else
            signalBus.Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [.. match.PhotoGifts], Grant = () => dealer.PayPhotoGifts(match) });
    }
}
