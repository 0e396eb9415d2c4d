namespace Kestrune.Manager;

/// <summary>Starts the publisher's services and tells them who plays: after every load of the progress, also of one from the cloud.</summary>
public sealed class QuendraManager(QuendraService service, ServiceKeys keys, AppsflyerDataSo attribution, ProgressManager progressManager, QuendraUsers users)
    : IInitializable, ILateDisposable
{
    public void Initialize()
    {
        service.Initialize(
            new(keys.QuendraAppId, keys.QuendraClientSecret),
            [
                new QuendraGoogleSignInParams(keys.WebClientId),
                new QuendraAppsFlyerParams(attribution.DevKey, attribution.AppID)
                {
                    ForwardMetrics = true, WaitForATTUserAuthorization = 30, WaitForTCF = 300,
                },
            ]);
        progressManager.ProgressLoadedEvent += AuthorizeUser;
        if (progressManager.IsProgressLoaded)
            AuthorizeUser();
    }

    public void LateDispose() => progressManager.ProgressLoadedEvent -= AuthorizeUser;

    private void AuthorizeUser()
    {
        if (string.IsNullOrEmpty(progressManager.GetUserId()))
            progressManager.SetUserId(users.GenerateUserId());
        users.SetUserId(progressManager.GetUserId()!);
    }
}
