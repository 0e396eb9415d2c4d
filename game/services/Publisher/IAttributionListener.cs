namespace Kestrune.Manager;

/// <summary>Hears how a player came to the game.</summary>
public interface IAttributionListener
{
    /// <summary>What led to the installation.</summary>
    void OnConversionDataSuccess(IReadOnlyDictionary<string, object> conversionData);

    /// <summary>The game was opened by a link.</summary>
    void OnAppOpenAttribution(IReadOnlyDictionary<string, object> attributionData);
}
