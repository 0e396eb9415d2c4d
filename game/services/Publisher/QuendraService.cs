namespace Kestrune.Manager;

/// <summary>
/// The publisher's services, which bring others along: attribution, and accounts from elsewhere. The stand-in has nobody to
/// sign in to, and no clock but the device's.
/// </summary>
public sealed class QuendraService(CheckNetworkReachability network, IClock clock)
{
    private bool _hasServerTime;

    /// <summary>Seconds since 1970, UTC; 0 until the server has been reached. From then on it also runs without a network.</summary>
    public long ServerTime => _hasServerTime ? clock.Now.ToUnixTimeSeconds() : 0;

    /// <summary>Once a run.</summary>
    public void Initialize(QuendraServiceParams serviceParams, IReadOnlyList<QuendraExternalSDKSettings> externalSDKParams)
    {
        Log.Info($"The publisher's services start with {serviceParams}, {string.Join(", ", externalSDKParams)}.");
        _hasServerTime = network.IsNetworkAvailable;
        network.NetworkReachabilityChanged += _ => _hasServerTime |= network.IsNetworkAvailable;
    }
}
