/*
 * Simulates full-screen adverts and a banner on the game's own stage, with settings.Adverts
 * choosing how an advert goes wrong, if at all. Show opens an AdvertView and keeps it in _advert
 * until it ends, which makes IsReady refuse others meanwhile. ShowBanner keeps its view in _banner
 * for reuse. Both take posters from one rotation and report through ImpressionEvent.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>The stand-in for the ad network: shows made-up adverts. <see cref="ServiceSettings.Adverts"/> can make it fail.</summary>
public sealed class LocalAdNetwork(ServiceSettings settings, CheckNetworkReachability network, Stage stage, IClock clock, IFrames frames) : IAdNetwork
{
    private const string OwnName = "Kestrune";
    private const double RewardSeconds = 5;
    private const double InterstitialSeconds = 3;
    private const double GoodbyeSeconds = 2;
    private const double SecondsToBreakOff = 1;

    private BannerView? _banner;
    private AdvertView? _advert;
    private int _shown;

    public event Action<AdImpression>? ImpressionEvent;

    public AdPrivacy Privacy { get; set; } = AdPrivacy.Strictest;

    public bool IsBannerShown => _banner is { Active: true };

    /// <summary>
    /// Reading this advances the rotation, so read it once per advert. With three posters the
    /// indices run 0, 1, 2, 0.
    /// </summary>
    private AdvertPoster NextPoster => AdvertPoster.All[_shown++ % AdvertPoster.All.Count];

    public void Initialize(string appKey) => Log.Info($"Adverts are made up by {OwnName}.");

    public void OnApplicationPause(bool isPaused) => _advert?.IsHeld = isPaused;

    public void CheckIntegration()
    {
        foreach (var format in Enum.GetValues<AdFormat>())
            Log.Info($"{OwnName}: {format} is {(IsReady(format) ? "ready" : "missing")}.");
    }

    /// <summary>
    /// The Fails and ClosedEarly modes count as ready, because they take effect only after Show has
    /// opened the view.
    /// </summary>
    public bool IsReady(AdFormat format) => _advert is null && settings.Adverts != AdvertMode.None && network.IsNetworkAvailable;

    public Task<bool> Load(AdFormat format) => Task.FromResult(IsReady(format));

    public async Task<bool> Show(AdFormat format, string placement, Action onOpened, Action<AdImpression> onSeen)
    {
        if (!IsReady(format))
            return false;

        var isRewarded = format == AdFormat.RewardedVideo;
        var view = _advert = new(NextPoster, isRewarded, Privacy.IsPersonalized, clock);
        view.OpenedEvent += onOpened;
        view.Open(stage);
        try
        {
            if (settings.Adverts == AdvertMode.Fails)
            {
                // Breaks off before the impression is created, so neither ImpressionEvent nor
                // onSeen reports it.
                await frames.RealDelay(SecondsToBreakOff);
                return false;
            }

            var impression = new AdImpression(format, OwnName, settings.AdvertRevenue);
            ImpressionEvent?.Invoke(impression);
            // An interstitial counts as seen at once, a rewarded video only after its full
            // countdown.
            if (!isRewarded)
                onSeen(impression);

            var seconds = isRewarded ? RewardSeconds : InterstitialSeconds;
            if (settings.Adverts == AdvertMode.ClosedEarly)
            {
                view.AllowClosing();
                // Half of 5 or 3 seconds is 2.5 or 1.5. A rewarded video then ends without onSeen,
                // although Show returns true.
                await view.CountDown(seconds / 2);
            }
            else if (await view.CountDown(seconds))
            {
                if (isRewarded)
                    onSeen(impression);
                await view.SayGoodbye(GoodbyeSeconds);
            }

            return true;
        }
        finally
        {
            // Cleared on every way out, or IsReady would stay false from then on.
            _advert = null;
            view.Close();
        }
    }

    public void ShowBanner(bool load)
    {
        if (_banner is null || load)
        {
            _banner?.Dispose();
            _banner = null;
            if (!IsReady(AdFormat.Banner))
                return;

            stage.Header.Add(_banner = new(NextPoster), at: 0);
            ImpressionEvent?.Invoke(new(AdFormat.Banner, OwnName, settings.AdvertRevenue));
        }

        _banner.Active = true;
    }

    public void HideBanner() => _banner?.Active = false;
}
