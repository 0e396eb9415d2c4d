namespace Kestrune.Controllers;

/// <summary>Knows whether an account is signed in, signs in and out, and keeps the account's name and id in the player's record.</summary>
public sealed class AuthenticationController(
    SignalBus signalBus,
    ProgressManager progressManager,
    PopupManager popupManager,
    CheckNetworkReachability network,
    IAccounts accounts,
    FirebaseManager firebaseManager,
    IFrames frames) : IInitializable
{
    private const int LongestAccountName = 14;
    private const double SettleSeconds = 0.5;
    private const double PatienceSeconds = 15;

    /// <summary>The last moment in which the account can still reach its place in the cloud.</summary>
    public event Func<Task>? BeforeLogoutEvent;

    public bool IsAvailableAuthentication => true;

    public bool IsLogin => accounts.IsLoggedIn;

    /// <summary>The start offers the sign-in once in the life of an installation.</summary>
    public bool IsShowSignBootstrapScreen => !PreferencesManager.IsShowAuthentication && !IsLogin;

    /// <summary>Names the account's place in the cloud; empty while nobody is signed in or the progress is not there.</summary>
    public string GetUserId() => IsLogin && progressManager.IsProgressLoaded ? progressManager.AccountUserId : "";

    public void Initialize()
    {
        firebaseManager.FirebaseQuitEvent += LogoutUser;
        frames.Run(UpdateStatus);
    }

    public void Login()
    {
        if (!network.IsNetworkAvailable)
        {
            signalBus.ShowNoInternetPopup();
            return;
        }

        if (!IsLogin)
        {
            signalBus.Fire(new ShowAccountPopupSignal
            {
                Login = (name, password) => SignIn(accounts.Login(name, password)),
                Register = (name, password) => SignIn(accounts.Register(name, password)),
            });
        }
    }

    /// <summary>The progress stays here, and the cloud keeps its copy.</summary>
    public void LogoutUser() => frames.Run(Logout);

    /// <summary>Also when the provider has ended the sign-in by itself.</summary>
    public void OnAuthenticationProviderDidLogoutUser()
    {
        ResetUserInfo();
        signalBus.Fire<LogOutAuthentication>();
    }

    private async Task Logout()
    {
        popupManager.ShowShopLoader();
        if (BeforeLogoutEvent is { } lastWork)
            await lastWork();
        popupManager.HideShopLoader();

        accounts.Logout();
        OnAuthenticationProviderDidLogoutUser();
    }

    /// <summary>What waits on the screen goes when the search for a save in the cloud has ended.</summary>
    private async Task<SignInProblem> SignIn(Task<SignInProblem> answer)
    {
        popupManager.ShowShopLoader();
        var problem = await answer.Within(PatienceSeconds, frames, SignInProblem.NoAnswer);
        Log.Info($"Sign-in: {problem}");
        if (problem == SignInProblem.None)
            frames.Run(CompletionHandler);
        else
            popupManager.HideShopLoader();
        return problem;
    }

    private async Task CompletionHandler()
    {
        PreferencesManager.IsSavePermissionOnLogin = true;

        // The account is stored in the progress: before that is there, the cloud would find nobody and nothing.
        await frames.Until(() => progressManager.IsProgressLoaded);
        if (accounts.CurrentUser is { } user)
            await SetUserInfo(user);
        signalBus.Fire<CompletedAuthentication>();
    }

    /// <summary>Brings the account's data up to date after a start.</summary>
    private async Task UpdateStatus()
    {
        await frames.Until(() => progressManager.Initialized);
        await frames.Delay(SettleSeconds);

        // Also without a network: who is signed in is known here, and one may come later.
        if (!IsLogin)
            ResetUserInfo();
        else if (accounts.CurrentUser is { } user)
            await SetUserInfo(user);
    }

    private async Task SetUserInfo(AccountUser user)
    {
        progressManager.AccountUserId = user.UserId.Replace('.', '_');
        progressManager.AccountEmail = user.Email;
        if (user.FirstName.Length <= LongestAccountName)
            progressManager.AccountName = user.FirstName;
        else if (user.NickName.Length <= LongestAccountName)
            progressManager.AccountName = user.NickName;

        progressManager.SaveProfileProgress();
        await frames.Delay(SettleSeconds);
    }

    private void ResetUserInfo()
    {
        progressManager.AccountName = "";
        progressManager.AccountEmail = "";
        progressManager.AccountUserId = "";
        progressManager.AgreedCloudSave = null;
    }
}
