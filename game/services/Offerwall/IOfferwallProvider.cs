namespace Kestrune.Manager;

/// <summary>A catalogue of offers that pays players in credits, and keeps these until the game takes them over.</summary>
public interface IOfferwallProvider
{
    /// <summary>To be set before the first offers are asked for.</summary>
    AdPrivacy Privacy { set; }

    /// <param name="sdkKey">By which the provider knows the game.</param>
    /// <returns>False: it cannot be reached.</returns>
    Task<bool> Connect(string sdkKey);

    /// <param name="placement">Which of the game's offerwalls it is.</param>
    /// <returns>False: there are no offers to show.</returns>
    Task<bool> RequestContent(string placement);

    /// <summary>Ends when the player has left the offers.</summary>
    Task Show();

    /// <returns>None: no answer.</returns>
    Task<int?> GetCurrencyBalance();

    /// <returns>False: the credits are still there.</returns>
    Task<bool> SpendCurrency(int amount);
}
