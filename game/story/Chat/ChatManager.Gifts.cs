namespace Kestrune.Manager;

/// <summary>The two ways to photos that thank for gifts: those that are always there, and those of a holiday.</summary>
public sealed partial class ChatManager
{
    private const double ProgressDelay = 0.5;

    private bool HasGifts => Profile.IsGifts && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();

    private bool HasEventGifts =>
        Profile.IsGiftsEvent && progressManager.IsShowGiftsEventButton && signalBus.IsAnswered<ShowGiftsGalleryPopupSignal>();

    private bool AreEventGiftsOpen => progressManager.IsStartEvents && progressManager.IsOpenGifts(Profile);

    private void InitGiftsButtons()
    {
        ShowGiftsButtons();
        SetGiftsProgress(isAnim: false);
        frames.Run(ShowNewGifts);
    }

    private void ShowGiftsButtons()
    {
        chatView.ShowGiftsButton(HasGifts);
        chatView.PhotoGiftsButton.SettingsButton(progressManager.IsOpenGifts(Profile), progressManager.IsOpenGiftsGallery(Profile));
        chatView.ShowGiftsEventButton(HasEventGifts);
        chatView.PhotoGiftsEventButton.SettingsButton(AreEventGiftsOpen, progressManager.IsOpenGiftsEventGallery(Profile));
        chatView.PhotoGiftsEventButton.InitTimer(progressManager.IsShowGiftsEventTimer ? progressManager.TimeFinishEvents - clock.Utc() : TimeSpan.Zero);
    }

    /// <summary>The chapter that opens the gifts has been reached while the player was chatting.</summary>
    private void UnlockGifts()
    {
        if (!progressManager.IsOpenGifts(Profile))
            return;

        if (HasGifts)
            frames.Run(chatView.PhotoGiftsButton.PlayUnlock);
        if (HasEventGifts && AreEventGiftsOpen)
            frames.Run(chatView.PhotoGiftsEventButton.PlayUnlock);
        if (Profile.IsGifts && !progressManager.IsShowTotem)
            progressManager.OpenTotem();
    }

    /// <summary>What a date or a gallery has added, once the player looks at the chat again.</summary>
    private async Task ShowNewGifts()
    {
        var stop = chatView.Lifetime.Token;
        if (!await frames.Delay(ProgressDelay, stop) || !await popupManager.WaitForTurn(() => !currencyHeaderManager.IsShowNotification, stop) || RequestClose)
            return;

        // The last step, earned on a room date, was held back so that the player sees the bar fill.
        progressManager.IsShowFullProgressGifts = false;
        progressManager.IsShowFullProgressGiftsEvent = false;
        SetGiftsProgress(isAnim: true);
    }

    private void SetGiftsProgress(bool isAnim)
    {
        chatView.PhotoGiftsButton.SetProgressGifts(progressManager.CountCompletedGiftsPhoto(Profile), isAnim);
        chatView.PhotoGiftsEventButton.SetProgressGifts(progressManager.CountCompletedGiftsEventPhoto(Profile), isAnim);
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
