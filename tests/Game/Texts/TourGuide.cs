using Kestrune.Views.Popups;

namespace Kestrune.Tests;

/// <summary>The steps of a text tour: each opens a screen and has the proofreader check it. Owns and disposes the game.</summary>
public class TourGuide(GameDriver game, Proofreader reader) : IDisposable
{
    /// <summary>The popups that the back key leaves open: they hand out a reward, wait for a scratch or an advert, or ask to be read.</summary>
    private static readonly string[] Staying =
    [
        nameof(ARWarningMessageViewPopup), nameof(FinishLeagueViewPopup), nameof(FullScreenImageViewPopup), nameof(LevelUpRewardsViewPopup),
        nameof(LoadingAdsViewPopup), nameof(LootBoxRewardsViewPopup), nameof(MultipleRewardsViewPopup), nameof(RewardViewPopup),
        nameof(SympathyRewardViewPopup), nameof(UpdateLeagueViewPopup),
    ];

    public GameDriver Game => game;

    public ProgressManager Progress => Game.Get<ProgressManager>();

    public ProfileData Amelie => Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;

    public void Dispose() => Game.Dispose();

    public void See<TSignal>(TSignal signal) where TSignal : notnull
    {
        Fire(signal);
        ClosePopups(after: 2);
    }

    public void Show(Node view)
    {
        Game.Get<Stage>().Curtain.Add(view);
        Look();
        view.Dispose();
    }

    public void Fire<TSignal>(TSignal signal) where TSignal : notnull => Game.Get<SignalBus>().Fire(signal);

    public string Text(string key) => Game.Get<Translations>().Get(key);

    /// <summary>Checks the screen's texts before tapping.</summary>
    public void Tap(string key)
    {
        for (var waited = 0; waited < 10 && !Game.Sees(Text(key)); waited++)
            Game.Advance(1);

        Look();
        Game.Tap(Text(key));
    }

    public void Look(double after = 1)
    {
        Game.Advance(after);
        reader.Read(Game);
    }

    /// <summary>Checks and closes the open popups, and any that open after them.</summary>
    public void ClosePopups(double after)
    {
        Game.Advance(after);
        for (var quiet = 0; quiet < 3; quiet++)
        {
            if (Game.Get<PopupManager>().GetCurrentPopupView() is { Closing: false } popup)
            {
                reader.Read(Game);
                Leave(popup);
                quiet = 0;
            }

            Game.Advance(0.6);
        }
    }

    /// <summary>The back key closes every popup but those that <see cref="Staying"/> names.</summary>
    private void Leave(BasePopupView popup)
    {
        var name = popup.GetType().Name;
        Game.Back();
        Assert.True(popup.Closing != Staying.Contains(name), $"{name} {(popup.Closing ? "closes" : "stays open")} on the back key. Is {nameof(TourGuide)}.{nameof(Staying)} to change?");
        if (popup.Closing)
            return;

        // An uncollected reward would reopen.
        var names = Game.Names;
        if (Array.Find(["Box", Text("loc_daily_button_collect")], names.Contains) is { } take)
            Game.Tap(take);
        else if (popup is not LootBoxRewardsViewPopup)
            popup.Close();
    }
}
