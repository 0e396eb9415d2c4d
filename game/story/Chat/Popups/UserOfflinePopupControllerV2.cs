using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Says that the character is away until the next chapter, and offers what can be done meanwhile.</summary>
public sealed class UserOfflinePopupControllerV2(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, Pastimes pastimes, NotificationManager notificationManager)
    : PopupController<ShowUserOfflinePopupSignal, UserOfflineWithOptionsViewPopup>(signalBus, popupManager)
{
    /// <summary>The player wants to do something else meanwhile, which can be any <see cref="Pastime"/>.</summary>
    public event Action? ShowMatchesEvent;

    /// <summary>Raised only if the player can pay for the skip.</summary>
    public event Action? SkipDelayTapEvent;

    protected override void Prepare(UserOfflineWithOptionsViewPopup view, ShowUserOfflinePopupSignal signal)
    {
        view.SetTitleAndDescription(signal.ProfileName ?? "");
        if (progressManager.CurrentProfile is { } profile)
            view.SetPastime(pastimes.Find(profile));
        progressManager.InitXpView(view.XpViewChapterSkip);
        view.SetPrice(progressManager.SkipDelayPrice, progressManager.SkipDelaySale);
        view.SetEventCount(progressManager.FindEventPoints(ExperienceSource.ChapterSkip));
        view.SetAvatar(progressManager.CurrentBook?.Characters.FirstOrDefault() ?? "");
        if (progressManager.GetCurrentBookProgress()?.HasNextChapter != true)
            view.HideSkipButton();

        view.SkipButtonTapEvent += () => Skip(view);
        view.MenuButtonTapEvent += () =>
        {
            // Closed first, because the pastime can be another popup.
            Close(view, "menu_cards");
            OnShowMatchesEvent();
        };
        view.CloseButtonTapEvent += () => Close(view, "close_button");
        view.DismissedEvent += notificationManager.AllowReminders;

        // The wait can run out while the notice is being read.
        progressManager.StartNewChapterEvent += OnBackOnline;
        view.Lifetime.OnEnd(() => progressManager.StartNewChapterEvent -= OnBackOnline);

        void OnBackOnline(int chapter) => view.Close();
    }

    private void OnShowMatchesEvent() => ShowMatchesEvent?.Invoke();

    private void OnSkipDelayTapEvent() => SkipDelayTapEvent?.Invoke();

    private void Skip(UserOfflineWithOptionsViewPopup view)
    {
        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, progressManager.SkipDelayPrice)))
        {
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts });
            return;
        }

        OnSkipDelayTapEvent();
        Close(view, "skip_chapter");
    }

    private void Close(UserOfflineWithOptionsViewPopup view, string action)
    {
        AnalyticsManager.OfflinePopupActionsEvent(progressManager.CurrentProfile, action);
        view.Close();
    }
}
