namespace Kestrune.Manager;

/// <summary>The publisher's server. Its clock is the one that no player can turn.</summary>
public sealed class QuendraService(CheckNetworkReachability network, IClock clock)
{
    /// <summary>Seconds since 1970, UTC; 0 while the server cannot be asked.</summary>
    public long ServerTime => network.IsNetworkAvailable ? clock.Now.ToUnixTimeSeconds() : 0;
}
