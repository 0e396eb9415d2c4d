using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>Stands in for the networks: draws adverts of its own. The settings tell whether all goes well.</summary>
public sealed class LocalAdNetwork(ServiceSettings settings, CheckNetworkReachability network, Stage stage, IClock clock, IFrames frames) : IAdNetwork
{
    private const string OwnName = "Kestrune";
    private const double RewardSeconds = 5;
    private const double InterstitialSeconds = 3;
    private const double GoodbyeSeconds = 2;
    private const double SecondsToBreakOff = 0.5;

    private BannerView? _banner;
    private int _shown;
    private bool _isShowing;

    public event Action<AdImpression>? ImpressionEvent;

    public bool IsPersonalized { get; set; }

    public bool IsBannerShown => _banner is { Active: true };

    private AdvertPoster NextPoster => AdvertPoster.All[_shown++ % AdvertPoster.All.Count];

    public void Initialize(string appKey)
    {
    }

    public void CheckIntegration()
    {
        foreach (var format in Enum.GetValues<AdFormat>())
            Log.Info($"{OwnName}: {format} is {(IsReady(format) ? "ready" : "missing")}.");
    }

    public bool IsReady(AdFormat format) => !_isShowing && settings.Adverts != AdvertMode.None && network.IsNetworkAvailable;

    public Task<bool> Load(AdFormat format) => Task.FromResult(IsReady(format));

    public async Task<bool> Show(AdFormat format, string placement, Action<AdImpression> onSeen)
    {
        if (!IsReady(format))
            return false;

        var isRewarded = format == AdFormat.rewarded_video;
        using var view = new AdvertView(NextPoster, isRewarded, IsPersonalized, clock);
        stage.Curtain.Add(view);
        _isShowing = true;
        try
        {
            if (settings.Adverts == AdvertMode.Fails)
            {
                await frames.RealDelay(SecondsToBreakOff);
                return false;
            }

            var impression = new AdImpression(format, OwnName, settings.AdvertRevenue);
            ImpressionEvent?.Invoke(impression);
            if (!isRewarded)
                onSeen(impression);

            var seconds = isRewarded ? RewardSeconds : InterstitialSeconds;
            if (settings.Adverts == AdvertMode.ClosedEarly)
            {
                view.AllowClosing();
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
            _isShowing = false;
        }
    }

    public void ShowBanner(bool load)
    {
        if (_banner is null || load)
        {
            _banner?.Dispose();
            _banner = null;
            if (!IsReady(AdFormat.banner))
                return;

            stage.Header.Add(_banner = new(NextPoster), at: 0);
            ImpressionEvent?.Invoke(new(AdFormat.banner, OwnName, settings.AdvertRevenue));
        }

        _banner.Active = true;
    }

    public void HideBanner() => _banner?.Active = false;
}
