using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class UserOfflinePopupControllerV2(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, IFrames frames)
    : BasePopupController(signalBus, popupManager)
{
    private UserOfflineWithOptionsViewPopup? _viewPopup;
    private ShowUserOfflinePopupSignal? _signal;

    /// <summary>The player would rather meet somebody else.</summary>
    public event Action? ShowMatchesEvent;

    /// <summary>The player can pay for the end of the wait, and wants to.</summary>
    public event Action? SkipDelayTapEvent;

    public override void Initialize() => SignalBus.Subscribe<ShowUserOfflinePopupSignal>(signal => frames.Run(async () =>
    {
        if (await GetView<UserOfflineWithOptionsViewPopup>() is null)
            return;

        _signal = signal;
        ShowPopup(out _viewPopup);
    }));

    protected override void ShowPopupWindow()
    {
        _viewPopup!.SetTitleAndDescription(_signal?.ProfileName ?? "");
        _viewPopup.SetPrice(progressManager.SkipDelayPrice, progressManager.GetXpCount(ExperienceSource.ChapterSkip));
        _viewPopup.SetAvatar(progressManager.CurrentBook?.Characters.FirstOrDefault() ?? "");
        if (progressManager.GetCurrentBookProgress()?.HasNextChapter != true)
            _viewPopup.ShowStoryEnd();

        Subscribe();
        _viewPopup.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.SkipButtonTapEvent += OnSkip;
        _viewPopup.MenuButtonTapEvent += OnMenu;
        _viewPopup.CloseButtonTapEvent += OnClose;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.SkipButtonTapEvent -= OnSkip;
        _viewPopup.MenuButtonTapEvent -= OnMenu;
        _viewPopup.CloseButtonTapEvent -= OnClose;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
        _viewPopup = null;
    }

    private void OnSkip()
    {
        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, progressManager.SkipDelayPrice)))
        {
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts });
            return;
        }

        SkipDelayTapEvent?.Invoke();
        Close("skip_chapter");
    }

    private void OnMenu()
    {
        ShowMatchesEvent?.Invoke();
        Close("menu_cards");
    }

    private void OnClose() => Close("close_button");

    private void Close(string action)
    {
        AnalyticsManager.OfflinePopupActionsEvent(progressManager.CurrentProfile, action);
        _viewPopup?.Close();
    }
}
