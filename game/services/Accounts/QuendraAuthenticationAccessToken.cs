namespace Kestrune.Data;

/// <summary>The access token of this device's sign-in.</summary>
/// <param name="expirationTime">In Unix seconds; 0 for a token that never expires.</param>
public sealed class QuendraAuthenticationAccessToken(double expirationTime, IClock clock)
{
    private const double Tolerance = 0.01;

    public bool IsExpired => expirationTime >= Tolerance && expirationTime < clock.Now.ToUnixTimeSeconds();
}
