namespace Kestrune.Manager;

/// <summary>A catalogue of offers that pays players in credits, and keeps these until the game takes them over.</summary>
public interface IOfferwallProvider
{
    /// <summary>To be set before the first offers are asked for.</summary>
    AdPrivacy Privacy { set; }

    /// <returns>False if the provider cannot be reached.</returns>
    Task<bool> Connect(string sdkKey);

    /// <returns>False if there are no offers.</returns>
    Task<bool> RequestContent(string placement);

    /// <summary>Ends when the player has left the offers.</summary>
    Task Show();

    /// <returns>Null if the request failed.</returns>
    Task<int?> GetCurrencyBalance();

    /// <returns>False if nothing was spent.</returns>
    Task<bool> SpendCurrency(int amount);
}
