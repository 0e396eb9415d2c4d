namespace Kestrune.Controllers;

/// <summary>Knows whether an account is signed in, signs in and out, and keeps the account's name and id in the player's record.</summary>
public sealed class AuthenticationController(
    SignalBus signalBus,
    ProgressManager progressManager,
    PopupManager popupManager,
    CheckNetworkReachability network,
    IAccounts accounts,
    QuendraAuthenticationOrdwyn publisherAccount,
    FirebaseManager firebaseManager,
    IFrames frames) : IInitializable
{
    private const int LongestAccountName = 14;
    private const double SettleSeconds = 0.5;
    private const double PatienceSeconds = 15;

    /// <summary>Raised while the account can still reach the cloud. The handler answers false to cancel the sign-out.</summary>
    public event Func<Task<bool>>? BeforeLogoutEvent;

    public bool IsAvailableAuthentication => true;

    public bool IsLogin => accounts.IsLoggedIn;

    /// <summary>The boot screen offers the sign-in only once per installation.</summary>
    public bool IsShowSignBootstrapScreen => !PreferencesManager.IsShowAuthentication && !IsLogin;

    /// <summary>The account id used in cloud paths; empty while signed out or before the progress has loaded.</summary>
    public string GetUserId() => IsLogin && progressManager.IsProgressLoaded ? progressManager.AccountUserId : "";

    public void Initialize()
    {
        firebaseManager.FirebaseQuitEvent += LogoutUser;
        signalBus.Subscribe<LoadDataServer>(LoadData);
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

    /// <summary>Keeps both the local progress and the cloud copy.</summary>
    public void LogoutUser() => frames.Run(Logout);

    /// <summary>Called after every sign-out, including one started by the provider.</summary>
    public void OnAuthenticationProviderDidLogoutUser()
    {
        QuendraLog.AddLog($"onAuthenticationProviderDidLogoutUser: {accounts.SocialId}");
        ResetUserInfo();
        signalBus.Fire<LogOutAuthentication>();
    }

    private async Task Logout()
    {
        popupManager.ShowShopLoader();
        var proceeds = BeforeLogoutEvent is not { } lastUpload || await lastUpload();
        popupManager.HideShopLoader();
        if (!proceeds || !IsLogin)
            return;

        accounts.Logout();
        OnAuthenticationProviderDidLogoutUser();
    }

    /// <summary>After a success the waiting overlay stays until <see cref="LoadData"/>.</summary>
    private async Task<SignInProblem> SignIn(Task<SignInProblem> answer)
    {
        popupManager.ShowShopLoader();
        var problem = await answer.Within(PatienceSeconds, frames, SignInProblem.NoAnswer);
        QuendraLog.AddLog($"loginWithCompletionHandler: {problem}");
        if (problem == SignInProblem.None)
            frames.Run(CompletionHandler);
        else
            popupManager.HideShopLoader();
        return problem;
    }

    private async Task CompletionHandler()
    {
        PreferencesManager.IsSavePermissionOnLogin = true;

        // The account id is stored in the player's record, and the cloud sync needs it.
        await frames.Until(() => progressManager.IsProgressLoaded);
        if (accounts.GetCurrentUser() is { } user)
            await SetUserInfo(user);
        signalBus.Fire<CompletedAuthentication>();
    }

    private void LoadData(LoadDataServer signal) => popupManager.HideShopLoader();

    /// <summary>Refreshes the account's data after a start, as soon as the device is online.</summary>
    private async Task UpdateStatus()
    {
        await frames.Until(() => progressManager.Initialized);
        await frames.Delay(SettleSeconds);
        if (network.IsNetworkAvailable || await frames.Until(() => network.IsNetworkAvailable))
            await GetUserInfo();
    }

    /// <summary>An error or an expired token leaves the stored account data as they are.</summary>
    private async Task GetUserInfo()
    {
        if (!IsLogin)
            ResetUserInfo();
        else if (await publisherAccount.GetAccessToken().Within(PatienceSeconds, frames, null) is { IsExpired: false })
            UpdateUserInfo(accounts.GetCurrentUser());
    }

    private void UpdateUserInfo(QuendraAuthenticationUser? user)
    {
        QuendraLog.AddLog($"getCurrentUser: {(user is null ? "no user" : "found")}");
        if (user is not null)
            frames.Run(() => SetUserInfo(user));
    }

    private async Task SetUserInfo(QuendraAuthenticationUser user)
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
    }
}
