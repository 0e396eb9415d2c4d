/*
 * Shows a star card over the game and reports success once it has gone, whatever the player did
 * with it. LaunchReviewFlow adds the card to the curtain, holds back the header's notices and
 * waits for Ask. An opening popup, a touch outside the card or a scene change dismisses it and so
 * shortens that wait.
 */
using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>Stands in for the store: a small card with stars. It fails without a network.</summary>
public sealed class LocalReviewManager(
    CheckNetworkReachability network, PopupManager popupManager, ISceneLoader sceneLoader, CurrencyHeaderManager header, Stage stage) : IReviewManager
{
    private ReviewErrorCode State => network.IsNetworkAvailable ? ReviewErrorCode.NoError : ReviewErrorCode.StoreNotAvailable;

    public Task<ReviewErrorCode> RequestReviewFlow() => Task.FromResult(State);

    public async Task<ReviewErrorCode> LaunchReviewFlow()
    {
        // Checked again, because the network may have gone since RequestReviewFlow.
        if (State != ReviewErrorCode.NoError)
            return State;

        using var view = new ReviewView();
        stage.Curtain.Add(view);
        header.HoldsNotices = true;
        popupManager.PopupOpenEvent += GiveWay;
        stage.Input.TouchEvent += LetPlayerGoOn;
        stage.Frames.Run(() => DismissOnSceneChange(view));
        await view.Ask();
        // Unsubscribe before the view is disposed at the end of the method: Dismiss cancels token
        // sources that are disposed with it, and Cancel would then throw.
        popupManager.PopupOpenEvent -= GiveWay;
        stage.Input.TouchEvent -= LetPlayerGoOn;
        header.HoldsNotices = false;
        return ReviewErrorCode.NoError;

        void GiveWay(Type popup) => view.Dismiss();

        void LetPlayerGoOn(Touch touch)
        {
            if (!view.CanvasRect.Contains(touch.Position.X, touch.Position.Y))
                view.Dismiss();
        }
    }

    private async Task DismissOnSceneChange(ReviewView view)
    {
        var scene = sceneLoader.Top;
        if (await stage.Frames.Until(() => sceneLoader.Top != scene, view.Lifetime.Token))
            view.Dismiss();
    }
}
