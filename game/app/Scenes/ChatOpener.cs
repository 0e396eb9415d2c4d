namespace Kestrune.Manager;

/// <summary>
/// Opens one book at a time. The chat plays whichever book is current when its scene loads, so while a book is loading,
/// taps are locked, waiting popups are held back and other requests are refused.
/// </summary>
public sealed class ChatOpener(ProgressManager progressManager, GameSceneManager sceneManager, PopupManager popupManager)
{
    private bool _isLoading;

    /// <summary>False when the book is missing or another one is loading.</summary>
    public async Task<bool> OpenChat(ProfileData profile)
    {
        if (!await LoadBook(() => progressManager.PrepareBookProgressForGame(profile)))
            return false;

        await sceneManager.LoadScene(GameScenes.Chat);
        return true;
    }

    /// <summary>For a caller that loads the scene itself. False when <paramref name="prepare"/> fails or another book is loading.</summary>
    public async Task<bool> LoadBook(Func<Task<bool>> prepare)
    {
        if (_isLoading)
            return false;

        // The lock is not counted: one that is already set is released by its owner.
        var ownsLock = !popupManager.LockControls;
        _isLoading = true;
        if (ownsLock)
            popupManager.LockEventSystem(true);
        try
        {
            return await prepare();
        }
        finally
        {
            _isLoading = false;
            if (ownsLock)
                popupManager.LockEventSystem(false);
        }
    }
}
