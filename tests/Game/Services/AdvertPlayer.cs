using System.Text.Json;

namespace Kestrune.Tests.Services;

/// <summary>A player past the boot screen, to whom adverts can be shown.</summary>
internal sealed class AdvertPlayer : IDisposable
{
    private readonly string _folder = TestContent.NewFolder();

    public AdvertPlayer(string adverts = "ready", ConsentChoice? consent = null, int graceMinutes = 0)
    {
        if (consent is not null)
            File.WriteAllText(Path.Combine(_folder, "services.json"), JsonSerializer.Serialize(new { IsConsentRequired = true }));

        Game = GameDriver.Start(new()
        {
            DataFolder = _folder, Adverts = adverts,
            RemoteConfig = new Dictionary<string, string> { ["inter_grace_period"] = $"{graceMinutes}", ["interstitial_ads_delay"] = "60" },
        });
        PreferencesManager.GdprAccepted = true;
        if (consent is not null)
            Game.Get<QuendraDidomi>().Choice = consent;
        Game.Advance(seconds: 4);
        Adverts.Initialize();
        Game.Advance(seconds: 1);
    }

    public GameDriver Game { get; }

    public IAdsController Adverts => Game.Get<IAdsController>();

    /// <summary>The results passed to the callbacks of rewarded videos.</summary>
    public List<ShowResult> Answers { get; } = [];

    /// <summary>How often an interstitial's continuation has run.</summary>
    public int Continuations { get; private set; }

    public bool SeesAdvert => Game.Sees("Advert");

    public IReadOnlyList<string> Reports => [.. ReportedEvent.Read(Game).Select(static reported => reported.Name)];

    /// <summary>With today's gift taken, so that its card offers a video.</summary>
    public void OpenShop()
    {
        Game.Get<ProgressManager>().SetFirstTutorialFinished();
        Game.PutOffDailyReward();
        Game.Tap("Play");
        Game.Tap("Shop");
        Game.Tap("Get it free");
        Game.Advance(seconds: 3);
    }

    public void AskForVideo() =>
        Adverts.ShowRewardedVideo(Answers.Add, "ad_reward_daily", new() { Advtype = AdvType.reward, Placement = AdPlacement.daily_reward });

    public void AskForInterstitial() =>
        Adverts.ShowInterstitial(() => Continuations++, "ad_inter_setting", new() { Advtype = AdvType.interstitial, Placement = AdPlacement.settings });

    /// <summary>Asserts that the advert is closed, game time runs, and taps and the back key work again.</summary>
    public void CheckThatTheGameGoesOn()
    {
        Assert.False(SeesAdvert);
        Assert.Equal(1, Game.Get<IClock>().TimeScale);
        var time = Game.Get<IClock>().GameTime;
        Game.Advance(seconds: 1);
        Assert.True(Game.Get<IClock>().GameTime > time);
        Assert.NotEmpty(Game.Names);
        Game.Get<SignalBus>().Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        Game.Advance(seconds: 1);
        Game.Back();
        Game.Advance(seconds: 1);
        Assert.Empty(Game.Popups);
    }

    public void Dispose() => Game.Dispose();
}
