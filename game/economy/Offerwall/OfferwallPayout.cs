using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>
/// Turns the credits of the offerwall into coins as soon as the player can look: above the shop that led to the offers,
/// or in the menu when nothing else is open.
/// </summary>
public sealed class OfferwallPayout(
    ProgressManager progressManager,
    PopupManager popupManager,
    GameSceneManager gameSceneManager,
    SignalBus signalBus,
    IFrames frames) : IInitializable, ILateDisposable
{
    private bool _isWaiting;

    /// <summary>The first session leads from one thing to the next, and its own gift must not be taken for another.</summary>
    private bool CanLook => progressManager.FirstTutorialFinished
        && (popupManager.GetCurrentPopupView() is ShopViewPopup { Closing: false }
            || (gameSceneManager.GetCurrentScene() == GameScenes.Menu && popupManager.CanOpenPopup));

    public void Initialize()
    {
        progressManager.ProgressLoadedEvent += PayOutSoon;
        progressManager.OfferwallCreditsUpdate += ProgressManagerOnOfferwallCreditsUpdate;
    }

    public void LateDispose()
    {
        progressManager.ProgressLoadedEvent -= PayOutSoon;
        progressManager.OfferwallCreditsUpdate -= ProgressManagerOnOfferwallCreditsUpdate;
    }

    /// <summary>Shows and grants what has come in. Without credits nothing happens.</summary>
    public void PayOut()
    {
        if (progressManager.GetOfferwallBalance() is > 0 and var credits)
            signalBus.Fire(new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [new(Currency.Coins, credits)] });
    }

    private void ProgressManagerOnOfferwallCreditsUpdate(int credits) => PayOutSoon();

    private void PayOutSoon()
    {
        if (_isWaiting || progressManager.GetOfferwallBalance() <= 0)
            return;

        _isWaiting = true;
        frames.Run(async () =>
        {
            var canLook = await popupManager.WaitForTurnOnTop(() => CanLook);
            _isWaiting = false;
            if (canLook)
                PayOut();
        });
    }
}
