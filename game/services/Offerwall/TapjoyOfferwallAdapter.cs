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

    /// <summary>Raised with credits that have been spent at the provider, which the game must now grant.</summary>
    public event Action<int>? CurrencyBalanceUpdateEvent;

    public async Task Initialize()
    {
        await frames.Delay(SecondsToSettle);
        while (!await ConnectTapjoy())
            await frames.Delay(SecondsBetweenTries);

        RequestOfferwallContent();
        CheckBalance();
    }

    /// <summary>One attempt to connect. Returns false if the provider cannot be reached.</summary>
    public async Task<bool> ConnectTapjoy() => _isConnected = await provider.Connect(keys.AppSdkKey);

    /// <summary>Returns false if the credits are still at the provider.</summary>
    public async Task<bool> SpendCurrency(int currencyAmount) => _isConnected && await provider.SpendCurrency(currencyAmount);

    /// <summary>Returns when the player has left it, or false at once if no content is ready.</summary>
    public async Task<bool> ShowOfferwall()
    {
        if (!_isContentReady || _isShowing)
            return _isShowing;

        _isShowing = true;
        try
        {
            await provider.Show();
            return true;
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

        // This request replaces a scheduled retry.
        _nextTry?.Dispose();
        frames.Run(LoadContent);
    }

    public void CheckBalance()
    {
        // Two overlapping checks would pay the same credits twice.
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
                if (await provider.GetCurrencyBalance() is > 0 and var amount && await SpendCurrency(amount))
                    OnCurrencyBalanceUpdateEvent(amount);
            }
            while (_hasToCheckAgain);
        }
        finally
        {
            _isCheckingBalance = false;
        }
    }

    private void OnCurrencyBalanceUpdateEvent(int amount) => CurrencyBalanceUpdateEvent?.Invoke(amount);
}
