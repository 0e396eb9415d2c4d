namespace Kestrune.Manager;

/// <summary>Credits of the offerwall, until they are paid out as coins.</summary>
public sealed partial class ProgressManager
{
    public int GetOfferwallBalance() => _playerProgressData.OfferwallCredits;

    public void AddOfferWallCurrency(int credits)
    {
        _playerProgressData.OfferwallCredits = AddCapped(_playerProgressData.OfferwallCredits, credits);
        OnOfferwallCreditsUpdate(_playerProgressData.OfferwallCredits);
    }

    /// <summary>Only the grant of the coins uses up credits. What arrived while the popup was open stays for the next one.</summary>
    private void PayOutOfferwallCredits(int credits)
    {
        _playerProgressData.OfferwallCredits = Math.Max(0, _playerProgressData.OfferwallCredits - credits);
    }
}
