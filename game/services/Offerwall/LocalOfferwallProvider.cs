/*
 * Runs a local offerwall whose credit balance and finished offers live in the preferences. Show
 * opens the page and returns once the player leaves it; Pay runs while the page is open, so the
 * balance has already grown when the caller next asks for it. GetCurrencyBalance reads that
 * balance and SpendCurrency lowers it.
 */
using System.Globalization;
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>The stand-in for the offerwall service: a page with a few made-up offers. Each pays once a day.</summary>
public sealed class LocalOfferwallProvider(ServiceSettings settings, CheckNetworkReachability network, Stage stage, IClock clock) : IOfferwallProvider
{
    private const string BalanceKey = "offerwall_balance";
    private const string DayKey = "offerwall_day";
    private const string DoneKey = "offerwall_done";

    public AdPrivacy Privacy { get; set; } = AdPrivacy.Strictest;

    private bool Answers => network.IsNetworkAvailable && settings.Adverts != AdvertMode.None;

    private string Today => clock.Local().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public Task<bool> Connect(string sdkKey) => Task.FromResult(Answers);

    public Task<bool> RequestContent(string placement) => Task.FromResult(Answers);

    public async Task Show()
    {
        // The date is compared here and not while the page is open: a page kept open past midnight
        // retains its list until the next Show.
        if (PreferencesWrapper.GetString(DayKey) != Today)
        {
            PreferencesWrapper.SetString(DayKey, Today);
            PreferencesWrapper.SetStringList(DoneKey, []);
        }

        var view = new OfferwallView(Offer.All, PreferencesWrapper.GetStringList(DoneKey));
        view.OfferDoneEvent += Pay;
        view.Open(stage);
        await view.ClosedAsync();
        view.Close();
    }

    /// <summary>
    /// Null tells a caller that nothing could be read, whereas 0 is a real, empty balance.
    /// </summary>
    public Task<int?> GetCurrencyBalance() => Task.FromResult(Answers ? PreferencesWrapper.GetInt(BalanceKey) : (int?)null);

    public Task<bool> SpendCurrency(int amount)
    {
        var balance = PreferencesWrapper.GetInt(BalanceKey);
        // All or nothing: with 10 stored, a request for 15 is refused and the 10 stay.
        if (!Answers || amount > balance)
            return Task.FromResult(false);

        PreferencesWrapper.SetInt(BalanceKey, balance - amount);
        return Task.FromResult(true);
    }

    private static void Pay(Offer offer)
    {
        PreferencesWrapper.SetStringList(DoneKey, [.. PreferencesWrapper.GetStringList(DoneKey), offer.Id]);
        PreferencesWrapper.SetInt(BalanceKey, PreferencesWrapper.GetInt(BalanceKey) + offer.Credits);
    }
}
