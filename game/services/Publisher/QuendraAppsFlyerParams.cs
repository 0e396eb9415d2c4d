namespace Kestrune.Data.Settings;

/// <summary>The settings of the attribution service.</summary>
public sealed class QuendraAppsFlyerParams(string devKey, string appId) : QuendraExternalSDKSettings
{
    public string DevKey => devKey;

    public string AppId => appId;

    public bool Debug { get; init; }

    /// <summary>The publisher's own metrics are sent to the attribution service too.</summary>
    public bool ForwardMetrics { get; init; }

    /// <summary>Seconds that the service waits for the answer to the tracking prompt.</summary>
    public float WaitForATTUserAuthorization { get; init; }

    /// <summary>The id of the link template for invitations.</summary>
    public string? AppInviteOneLinkID { get; init; }

    public bool UseDeviceIdAsUserId { get; init; }

    /// <summary>The service sends nothing until the player has a user id.</summary>
    public bool WaitForCustomerUserId { get; init; }

    public bool UnifiedDeepLinkingEnabled { get; init; }

    public bool IsUninstallMeasurementEnabled { get; init; }

    /// <summary>Seconds that the service waits for the answer to the consent notice.</summary>
    public int WaitForTCF { get; init; }
}
