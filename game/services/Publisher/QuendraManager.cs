/*
 * Hands the keys and the settings for sign-in and attribution to the publisher's service, then
 * keeps the user id in step with the progress. Each ProgressLoadedEvent leads to AuthorizeUser,
 * which makes sure that the progress has an id and passes it to QuendraUsers.
 */
namespace Kestrune.Manager;

/// <summary>Starts the publisher's services and passes them the player's user id after every load of the progress, including cloud loads.</summary>
public sealed class QuendraManager(QuendraService service, ServiceKeys keys, AppsflyerDataSo attribution, ProgressManager progressManager, QuendraUsers users)
    : IInitializable, ILateDisposable
{
    public void Initialize()
    {
        service.Initialize(
            new(keys.QUENDRA_APP_ID, keys.CLIENT_SECRET),
            [
                new QuendraGoogleSignInParams(keys.WEB_CLIENT_ID),
                new QuendraAppsFlyerParams(attribution.DevKey, attribution.AppID)
                {
                    ForwardMetrics = true, WaitForATTUserAuthorization = 30, WaitForTCF = 300,
                },
            ]);
        progressManager.ProgressLoadedEvent += ProgressManagerOnProgressLoadedEvent;
        // Progress that was loaded before the subscription has already raised its event, so the
        // handler is called directly.
        if (progressManager.IsProgressLoaded)
            ProgressManagerOnProgressLoadedEvent();
    }

    public void LateDispose() => progressManager.ProgressLoadedEvent -= ProgressManagerOnProgressLoadedEvent;

    private void ProgressManagerOnProgressLoadedEvent() => AuthorizeUser();

    private void AuthorizeUser()
    {
        // An existing id is kept. Only a null or empty one is replaced, and the new id goes into
        // the progress before it is read back.
        if (string.IsNullOrEmpty(progressManager.GetUserId()))
            progressManager.SetUserId(users.GenerateUserId());
        users.SetUserId(progressManager.GetUserId()!);
    }
}
