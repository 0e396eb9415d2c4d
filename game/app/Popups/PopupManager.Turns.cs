namespace Kestrune.Manager;

/// <summary>
/// The rule for popups that the player has not just asked for (level-ups, payouts, announcements): they await
/// <see cref="WaitForTurn(CancellationToken)"/> and open right after it, with no other wait in between.
/// A popup that answers a tap opens at once.
/// </summary>
public sealed partial class PopupManager
{
    /// <summary>No popup is open, input is not locked, and no loader or advert covers the screen.</summary>
    public bool CanOpenPopup => !IsPopupOpened && !IsScreenBusy;

    /// <summary>A popup opened now could not be seen or tapped. Adverts and system dialogs are recognised by their hold on the back key.</summary>
    public bool IsScreenBusy => LockControls || _loaderActive || _splash.Active || _fadeImage.Active || _stage.Input.BackTaker is not null;

    /// <summary>
    /// Waits until <see cref="CanOpenPopup"/>, at least one frame. Callers are served in the order in which they asked.
    /// Also for animations that should not play behind a popup. False when cancelled.
    /// </summary>
    public Task<bool> WaitForTurn(CancellationToken stop = default) => _frames.Until(() => CanOpenPopup, stop);

    /// <param name="when">A condition of the caller's that must hold in the same frame, such as "the menu is the current scene".</param>
    public Task<bool> WaitForTurn(Func<bool> when, CancellationToken stop = default) => _frames.Until(() => CanOpenPopup && when(), stop);

    /// <summary>For a popup that may stack on others: open popups do not hold it back, unless <paramref name="when"/> says so.</summary>
    public Task<bool> WaitForTurnOnTop(Func<bool> when, CancellationToken stop = default) => _frames.Until(() => !IsScreenBusy && when(), stop);
}
