namespace Kestrune.Data.Settings;

/// <summary>By what the publisher knows the game.</summary>
public sealed record QuendraServiceParams(string AppId, string AppSecret)
{
    /// <summary>Fit for the log: without the secret.</summary>
    public override string ToString() => nameof(QuendraServiceParams);
}

/// <summary>How the publisher's services are to start a service of somebody else.</summary>
public abstract record QuendraExternalSDKSettings
{
    /// <summary>Fit for the log: without the keys.</summary>
    public sealed override string ToString() => GetType().Name;
}

/// <summary>For signing in with an account from elsewhere.</summary>
public sealed record QuendraGoogleSignInParams(string ClientIdentifier) : QuendraExternalSDKSettings;

/// <summary>For finding out from where a player has come.</summary>
public sealed record QuendraAppsFlyerParams(string DevKey, string AppId) : QuendraExternalSDKSettings
{
    /// <summary>The publisher's own measurements go there too.</summary>
    public bool ForwardMetrics { get; init; }

    /// <summary>Seconds that it leaves the player for the question about tracking.</summary>
    public float WaitForATTUserAuthorization { get; init; }

    /// <summary>Seconds that it leaves the player for the consent notice.</summary>
    public int WaitForTCF { get; init; }
}
