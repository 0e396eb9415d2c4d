namespace Kestrune.Manager;

/// <summary>A ready-made <see cref="QuendraDidomi.Delegate"/> with callbacks, which also learns when the platform's set-up is skipped.</summary>
public sealed class QuendraDidomiDelegate : QuendraDidomi.IDelegate
{
    public Action? ConsentStatusReceived { get; init; }

    public Action<QuendraDidomi.InitializationSkipReason>? InitializationSkipped { get; init; }

    public void OnConsentStatusReceived() => ConsentStatusReceived?.Invoke();

    public void OnInitializationSkipped(QuendraDidomi.InitializationSkipReason reason) => InitializationSkipped?.Invoke(reason);

    void QuendraDidomi.IDelegate.OnReceiveConsentStatus() => OnConsentStatusReceived();
}
