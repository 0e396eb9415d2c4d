using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens the end of a week: the result, then the change of league, then the prize. Each popup's button opens the next.</summary>
public sealed class FinishLeaguePopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    LeagueManager leagueManager,
    GameDataManager gameDataManager,
    PlayerLeagueView.Pool pool,
    GameSceneManager gameSceneManager,
    IFrames frames) : PopupController<ShowFinishLeaguePopupSignal, FinishLeagueViewPopup>(signalBus, popupManager), ILateDisposable
{
    private const float DimOpacity = 0.9f;

    private readonly Lifetime _lifetime = new();

    private bool IsChainOpen => PopupManager.Windows.Any(static view => view is FinishLeagueViewPopup or UpdateLeagueViewPopup or RewardViewPopup { Closing: false });

    public void LateDispose() => _lifetime.Dispose();

    protected override async void OnSignal(ShowFinishLeaguePopupSignal signal)
    {
        if (!await PopupManager.WaitForTurn(_lifetime.Token))
            return;

        // A request that was queued behind these popups must not show the new week as finished.
        if (progressManager.StatusLeague == StatusLeague.Finish && leagueManager.IsInitPlayers() && gameSceneManager.GetCurrentScene() == GameScenes.Menu)
            await Show(signal);
    }

    protected override void Prepare(FinishLeagueViewPopup view, ShowFinishLeaguePopupSignal signal)
    {
        var place = leagueManager.GetPlayerPlace();
        view.InitPopup(LeagueLook.Of(progressManager.CurrentLeague, gameDataManager), place, leagueManager.GetReward(place));
        view.InitPlayers(pool, leagueManager.GetActivePlayers, leagueManager.IsUser);
        view.RequestCloseEvent += () => view.ReleasePlayers(pool);
        view.CloseButtonTabEvent += SignalBus.Fire<ShowUpdateLeaguePopupSignal>;
        frames.Run(DimBehindChain);
    }

    /// <summary>Hides the menu between the popups of the sequence. The dim layer is removed however the sequence ends.</summary>
    private async Task DimBehindChain()
    {
        await PopupManager.FadeInPopup(DimOpacity);
        await frames.Until(() => !IsChainOpen);
        await PopupManager.FadeOutPopup();
    }
}
