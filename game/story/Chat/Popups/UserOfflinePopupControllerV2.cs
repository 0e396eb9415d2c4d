using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Says that the character is away until the next chapter, and offers what can be done meanwhile.</summary>
public sealed class UserOfflinePopupControllerV2(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowUserOfflinePopupSignal, UserOfflineWithOptionsViewPopup>(signalBus, popupManager)
{
    /// <summary>The player would rather meet somebody else.</summary>
    public event Action? ShowMatchesEvent;

    /// <summary>The player can pay for the end of the wait, and wants to.</summary>
    public event Action? SkipDelayTapEvent;

    protected override void Prepare(UserOfflineWithOptionsViewPopup view, ShowUserOfflinePopupSignal signal)
    {
        view.SetTitleAndDescription(signal.ProfileName ?? "");
        view.SetPrice(
            progressManager.SkipDelayPrice,
            progressManager.SkipDelaySale,
            ExperienceChip.TextOf(progressManager.GetXpCount(ExperienceSource.ChapterSkip), progressManager.FindEventPoints(ExperienceSource.ChapterSkip)));
        view.SetAvatar(progressManager.CurrentBook?.Characters.FirstOrDefault() ?? "");
        if (progressManager.GetCurrentBookProgress()?.HasNextChapter != true)
            view.HideSkipButton();

        view.SkipButtonTapEvent += () => Skip(view);
        view.MenuButtonTapEvent += () =>
        {
            ShowMatchesEvent?.Invoke();
            Close(view, "menu_cards");
        };
        view.CloseButtonTapEvent += () => Close(view, "close_button");

        // The wait can run out while the notice is being read.
        progressManager.StartNewChapterEvent += OnBackOnline;
        view.Lifetime.OnEnd(() => progressManager.StartNewChapterEvent -= OnBackOnline);

        void OnBackOnline(int chapter) => view.Close();
    }

    private void Skip(UserOfflineWithOptionsViewPopup view)
    {
        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, progressManager.SkipDelayPrice)))
        {
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts });
            return;
        }

        SkipDelayTapEvent?.Invoke();
        Close(view, "skip_chapter");
    }

    private void Close(UserOfflineWithOptionsViewPopup view, string action)
    {
        AnalyticsManager.OfflinePopupActionsEvent(progressManager.CurrentProfile, action);
        view.Close();
    }
}
