namespace Kestrune.Manager;

/// <summary>Receives the attribution service's callbacks.</summary>
public interface IAttributionListener
{
    /// <summary>Reports the source of the install.</summary>
    void OnConversionDataSuccess(IReadOnlyDictionary<string, object> conversionData);

    /// <summary>The game was opened by a link.</summary>
    void OnAppOpenAttribution(IReadOnlyDictionary<string, object> attributionData);
}
