namespace Kestrune.Manager;

/// <summary>Stands in for the publisher's services. There is nobody to sign in to, and no clock but the device's.</summary>
public sealed class LocalQuendraService(CheckNetworkReachability network, IClock clock) : IQuendraService
{
    public long ServerTime => network.IsNetworkAvailable ? clock.Now.ToUnixTimeSeconds() : 0;

    public void Initialize(ServiceKeys keys)
    {
    }
}
