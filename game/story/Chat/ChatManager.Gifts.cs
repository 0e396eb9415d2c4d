namespace Kestrune.Manager;

/// <summary>The buttons of the gift gallery and the holiday gift gallery.</summary>
public sealed partial class ChatManager
{
    private const double ProgressDelay = 0.5;

    private bool HasGifts => progressManager.HasGiftGallery(Profile) && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();

    private bool HasEventGifts =>
        Profile.IsGiftsEvent && progressManager.IsShowGiftsEventButton && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();

    private bool AreEventGiftsOpen => progressManager.IsStartEvents && progressManager.IsOpenGifts(Profile);

    private void InitGiftsButton()
    {
        ShowGiftsButton();
        chatView.PhotoGiftsButton.SetProgressGifts(progressManager.CountCompletedGiftsPhoto(Profile), isAnim: false);
    }

    private void InitGiftsEventButton()
    {
        ShowGiftsEventButton();
        chatView.PhotoGiftsEventButton.SetProgressGifts(progressManager.CountCompletedGiftsEventPhoto(Profile), isAnim: false);
    }

    private void ShowGiftsButton()
    {
        chatView.ShowGiftsButton(HasGifts);
        chatView.PhotoGiftsButton.SettingsButton(progressManager.IsOpenGifts(Profile), progressManager.IsOpenGiftsGallery(Profile));
    }

    private void ShowGiftsEventButton()
    {
        chatView.ShowGiftsEventButton(HasEventGifts);
        chatView.PhotoGiftsEventButton.SettingsButton(AreEventGiftsOpen, progressManager.IsOpenGiftsEventGallery(Profile));
        chatView.PhotoGiftsEventButton.InitTimer(progressManager.IsShowGiftsEventTimer ? progressManager.TimeFinishEvents - clock.Utc() : TimeSpan.Zero);
    }

    /// <summary>The totem opens with the first gift gallery.</summary>
    private void OpenTotem()
    {
        if (progressManager.HasGiftGallery(Profile) && progressManager.IsOpenGifts(Profile) && !progressManager.IsShowTotem)
            progressManager.OpenTotem();
    }

    /// <summary>Animates the progress made on a date or in a gallery, once nothing covers the chat. False if the chat has closed.</summary>
    private async Task<bool> ShowNewGifts()
    {
        var stop = chatView.Lifetime.Token;
        if (!await frames.Delay(ProgressDelay, stop) || !await popupManager.WaitForTurn(() => !currencyHeaderManager.IsShowNotification, stop) || RequestClose)
            return false;

        // The last step, earned on a room date, was held back so that the player sees the bar fill.
        progressManager.IsShowFullProgressGifts = false;
        progressManager.IsShowFullProgressGiftsEvent = false;
        chatView.PhotoGiftsButton.SetProgressGifts(progressManager.CountCompletedGiftsPhoto(Profile), isAnim: true);
        chatView.PhotoGiftsEventButton.SetProgressGifts(progressManager.CountCompletedGiftsEventPhoto(Profile), isAnim: true);
        return true;
    }

    private void ChatViewGiftsButtonTapEvent() => OpenGifts(progressManager.IsOpenGifts(Profile), isNormal: true);

    private void ChatViewGiftsEventButtonTapEvent() => OpenGifts(AreEventGiftsOpen, isNormal: false);

    private void OpenGifts(bool isOpen, bool isNormal)
    {
        if (isOpen)
            signalBus.Fire(new ShowGiftsGalleryPopupSignal { ProfileData = Profile, IsNormal = isNormal });
        else
            signalBus.Fire<ShowSympathyRequiredGiftPopupSignal>();
    }
}
