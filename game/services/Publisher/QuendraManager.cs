namespace Kestrune.Manager;

/// <summary>Tells the publisher's services who plays: after every load of the progress, also of one from the cloud.</summary>
public sealed class QuendraManager(ProgressManager progressManager, QuendraUsers users) : IInitializable, ILateDisposable
{
    public void Initialize()
    {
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
