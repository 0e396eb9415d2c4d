namespace Kestrune.Manager;

/// <summary>The publisher's account provider, which issues the access token of the current sign-in.</summary>
public sealed class QuendraAuthenticationOrdwyn(IAccounts signIn, LocalAccounts server, CloudSettings settings, CloudWorker worker, IClock clock)
{
    private const double NeverExpires = 0;
    private const double ExpiredLongAgo = 1;

    /// <summary>
    /// Null when no account is signed in or the service fails. The token has expired if the service no longer accepts the sign-in, for
    /// example after the account was deleted on another device.
    /// </summary>
    public async Task<QuendraAuthenticationAccessToken?> GetAccessToken() =>
        await settings.Accounts.Answers() && signIn.Key is { } key && await worker.Run(() => server.Accepts(key)) is { } isAccepted
            ? new(isAccepted ? NeverExpires : ExpiredLongAgo, clock)
            : null;
}
