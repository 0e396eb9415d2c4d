namespace Kestrune.Manager;

/// <summary>The offerwall service: its offers pay credits, which it holds until the game spends them.</summary>
public interface IOfferwallProvider
{
    /// <summary>Set this before requesting offers.</summary>
    AdPrivacy Privacy { set; }

    /// <returns>False if the provider cannot be reached.</returns>
    Task<bool> Connect(string sdkKey);

    /// <returns>False if there are no offers.</returns>
    Task<bool> RequestContent(string placement);

    /// <summary>Completes when the player closes the offerwall.</summary>
    Task Show();

    /// <returns>Null if the request failed.</returns>
    Task<int?> GetCurrencyBalance();

    /// <returns>False if nothing was spent.</returns>
    Task<bool> SpendCurrency(int amount);
}
