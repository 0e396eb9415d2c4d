/*
 * Turns the consent wrapper's calls into ordinary events, so that a subscriber handles only those
 * it needs. Each On method raises the event of the same name with this listener as sender, and
 * does nothing if that event has no subscriber.
 */
using Kestrune.Data.Consent;

namespace Kestrune.Manager;

/// <summary>The consent platform's events. Add it with <see cref="QuendraDidomi.AddEventListener"/>; each is raised in the frame after it happened.</summary>
public sealed class QuendraDidomiEventListener
{
    public event EventHandler<ConsentChangedEvent>? ConsentChanged;

    /// <summary>
    /// Raised when the form of a notice or of the preferences cannot be opened; no show event
    /// follows then.
    /// </summary>
    public event EventHandler<ErrorEvent>? Error;

    public event EventHandler<ReadyEvent>? Ready;

    /// <summary>
    /// Also raised when no notice was due, so it does not prove that one was seen.
    /// </summary>
    public event EventHandler<HideNoticeEvent>? HideNotice;

    public event EventHandler<ShowNoticeEvent>? ShowNotice;

    public event EventHandler<HidePreferencesEvent>? HidePreferences;

    public event EventHandler<ShowPreferencesEvent>? ShowPreferences;

    public void OnConsentChanged(ConsentChangedEvent args) => ConsentChanged?.Invoke(this, args);

    public void OnError(ErrorEvent args) => Error?.Invoke(this, args);

    public void OnReady(ReadyEvent args) => Ready?.Invoke(this, args);

    public void OnHideNotice(HideNoticeEvent args) => HideNotice?.Invoke(this, args);

    public void OnShowNotice(ShowNoticeEvent args) => ShowNotice?.Invoke(this, args);

    public void OnHidePreferences(HidePreferencesEvent args) => HidePreferences?.Invoke(this, args);

    public void OnShowPreferences(ShowPreferencesEvent args) => ShowPreferences?.Invoke(this, args);
}
