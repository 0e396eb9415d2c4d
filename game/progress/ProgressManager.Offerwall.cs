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

    public void ResetOfferwallBalance() => _playerProgressData.OfferwallCredits = 0;
}
