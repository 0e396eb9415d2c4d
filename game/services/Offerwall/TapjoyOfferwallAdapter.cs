namespace Kestrune.Manager;

/// <summary>Keeps the offerwall ready and fetches what the player has earned there.</summary>
public sealed class TapjoyOfferwallAdapter(IOfferwallProvider provider, ServiceKeys keys, IFrames frames)
{
    private const string Placement = "Offerwall_IS_G";
    private const double SecondsToSettle = 5;
    private const double SecondsBetweenTries = 10;

    private Lifetime? _nextTry;
    private bool _isConnected;
    private bool _isShowing;
    private bool _isContentReady;
    private bool _isRequestingContent;
    private bool _isCheckingBalance;
    private bool _hasToCheckAgain;

    /// <summary>So many credits have been taken over from the provider: from now on they exist only in the game.</summary>
    public event Action<int>? CurrencyBalanceUpdateEvent;

    public async Task Initialize()
    {
        await frames.Delay(SecondsToSettle);
        while (!await provider.Connect(keys.TapjoySdkKey))
            await frames.Delay(SecondsBetweenTries);

        _isConnected = true;
        RequestOfferwallContent();
        CheckBalance();
    }

    /// <summary>Nothing happens while there are no offers.</summary>
    public async Task ShowOfferwall()
    {
        if (!_isContentReady || _isShowing)
            return;

        _isShowing = true;
        try
        {
            await provider.Show();
        }
        finally
        {
            (_isShowing, _isContentReady) = (false, false);
            RequestOfferwallContent();
            CheckBalance();
        }
    }

    public void RequestOfferwallContent()
    {
        if (!_isConnected || _isContentReady || _isRequestingContent)
            return;

        // Whoever asks does not wait for the next try.
        _nextTry?.Dispose();
        frames.Run(LoadContent);
    }

    public void CheckBalance()
    {
        // Two answers about the same credits would pay them twice.
        if (_isCheckingBalance)
            _hasToCheckAgain = true;
        else if (_isConnected)
            frames.Run(FetchBalance);
    }

    private async Task LoadContent()
    {
        _isRequestingContent = true;
        _isContentReady = await provider.RequestContent(Placement);
        _isRequestingContent = false;
        if (_isContentReady)
            return;

        _nextTry = new();
        if (await frames.Delay(SecondsBetweenTries, _nextTry.Token))
            RequestOfferwallContent();
    }

    private async Task FetchBalance()
    {
        _isCheckingBalance = true;
        try
        {
            do
            {
                _hasToCheckAgain = false;
                if (await provider.GetCurrencyBalance() is > 0 and var amount && await provider.SpendCurrency(amount))
                    CurrencyBalanceUpdateEvent?.Invoke(amount);
            }
            while (_hasToCheckAgain);
        }
        finally
        {
            _isCheckingBalance = false;
        }
    }
}
