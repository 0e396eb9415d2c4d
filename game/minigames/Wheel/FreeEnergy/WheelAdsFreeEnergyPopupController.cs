/*
 * Offers videos for wheel energy in a popup and pays for the finished ones. A tap on the view's
 * button leads to a rewarded video, whose callback saves the energy, moves the index on, tells
 * subscribers and closes the popup. The index and loop count live in the ProgressManager, so
 * closing the popup doesn't lose them. The view is redrawn from the index on opening, after a
 * payment and when the alert event is raised.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Pays wheel energy for videos: 1, 2 and 3, three times a day.</summary>
public sealed class WheelAdsFreeEnergyPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability) : PopupController<ShowWheelAdsFreeEnergyPopupSignal, WheelAdsFreeEnergyViewPopup>(signalBus, popupManager)
{
    /// <summary>
    /// The view holds its own three step buttons, so both places have to change together.
    /// </summary>
    public const int StepCount = 3;

    private const int MaxLoopCount = 3;

    /// <summary>The energy is already saved as a pending wheel reward; the wheel presents and grants it.</summary>
    public event Action<int>? AdsEnergyReceived;

    private bool IsUsedUp => progressManager.WheelFreeEnergyIndex > StepCount;

    protected override void Prepare(WheelAdsFreeEnergyViewPopup view, ShowWheelAdsFreeEnergyPopupSignal signal)
    {
        view.AdsButtonTapEvent += ViewPopupOnAdsButtonTapEvent;

        // Raised by the daily reset.
        progressManager.ShopAlertUpdateEvent += UpdateView;
        view.RequestCloseEvent += () => progressManager.ShopAlertUpdateEvent -= UpdateView;
        UpdateView();
    }

    private void UpdateView()
    {
        OpenView?.SetButton(progressManager.WheelFreeEnergyIndex);
        if (IsUsedUp)
            OpenView?.InitTimer(progressManager.ResetRewardsTimespan);
    }

    private void ViewPopupOnAdsButtonTapEvent()
    {
        if (!checkNetworkReachability.IsNetworkAvailable)
            SignalBus.ShowNoInternetPopup();
        else if (!adsController.IsRewardVideoAvailable)
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        else
            adsController.ShowRewardedVideo(AdsControllerOnAdsShow, "ad_reward_wheel_free_energy", new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.wheel_adv });
    }

    private void AdsControllerOnAdsShow(ShowResult result)
    {
        if (result != ShowResult.Finished || IsUsedUp)
            return;

        // Read before the index moves on, since the index is also the amount paid: at index 2 the
        // video gives 2 energy.
        var count = progressManager.WheelFreeEnergyIndex;
        progressManager.AddVideoEnergy(count);
        UpdateEnergyIndex();
        OnAdsEnergyReceived(count);
        OpenView?.Close();
    }

    private void OnAdsEnergyReceived(int count) => AdsEnergyReceived?.Invoke(count);

    /// <summary>
    /// From index 1 and loop count 0, the third video returns to index 1 with count 1 and the sixth
    /// with count 2. The ninth finds the count at 2 and raises the index to 4, which ends the
    /// offer.
    /// </summary>
    private void UpdateEnergyIndex()
    {
        if (progressManager.WheelFreeEnergyIndex == StepCount && progressManager.WheelFreeEnergyLoopCount < MaxLoopCount - 1)
        {
            progressManager.WheelFreeEnergyLoopCount++;
            progressManager.WheelFreeEnergyIndex = 1;
        }
        else
        {
            progressManager.WheelFreeEnergyIndex++;
        }

        UpdateView();
    }
}
