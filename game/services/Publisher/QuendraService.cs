namespace Kestrune.Manager;

/// <summary>
/// The publisher's services, which also start attribution and the account sign-in. The stand-in has no server: its server time is the
/// device's clock.
/// </summary>
public sealed class QuendraService(CheckNetworkReachability network, IClock clock)
{
    private bool _hasServerTime;

    /// <summary>Seconds since 1970, UTC; 0 until the server has been reached. From then on it also runs without a network.</summary>
    public long ServerTime => _hasServerTime ? clock.Now.ToUnixTimeSeconds() : 0;

    /// <summary>Call once per run.</summary>
    public void Initialize(QuendraServiceParams serviceParams, IReadOnlyList<QuendraExternalSDKSettings> externalSDKParams)
    {
        QuendraLog.AddLog($"Starting with {serviceParams}, {string.Join(", ", externalSDKParams.Select(static sdk => sdk.GetType().Name))}");
        _hasServerTime = network.IsNetworkAvailable;
        network.NetworkReachabilityChanged += _ => _hasServerTime |= network.IsNetworkAvailable;
    }
}
