using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>The base of both galleries' controllers: loads the selected photo into the panel.</summary>
public abstract class BaseGalleryPopupController<TSignal, TView>(
    SignalBus signalBus, PopupManager popupManager, ResourcesManager resourcesManager, AssetBundleManager assetBundleManager)
    : PopupController<TSignal, TView>(signalBus, popupManager)
    where TView : BasePopupView, new()
{
    private (string Id, bool IsBlurred)? _requested;

    protected ResourcesManager ResourcesManager => resourcesManager;

    protected abstract PhotoPanelView Panel { get; }

    protected virtual void Subscribe() => resourcesManager.SpriteLoadedEvent += SetPhoto;

    protected virtual void Unsubscribe()
    {
        resourcesManager.SpriteLoadedEvent -= SetPhoto;
        _requested = null;
    }

    /// <summary>Shows the small picture first. A sharp photo's full size follows through <see cref="SetPhoto"/>; blurred, both sizes look the same.</summary>
    protected async void LoadMainImage(Photo photo)
    {
        var (panel, request) = (Panel, (Id: photo.PhotoId.ToLowerInvariant(), IsBlurred: photo.ShowsBlurred));
        if (_requested == request)
            return;

        _requested = request;
        if (await assetBundleManager.GetDownloadSizeAsync(photo.PhotoId) > 0 && IsCurrent())
            panel.ShowLoader(true);

        var small = await resourcesManager.GetMiniSprite(photo);
        if (!IsCurrent())
            return;

        panel.SetPhoto(small);
        panel.ShowLoader(false);
        if (small is not null && (request.IsBlurred || await resourcesManager.GetSprite(photo.PhotoId) is not null))
            return;

        var isBackOnline = await resourcesManager.WaitForNetwork(panel.Lifetime.Token);
        if (!IsCurrent())
            return;

        _requested = null;
        if (isBackOnline)
            LoadMainImage(photo);

        bool IsCurrent() => !panel.Disposed && _requested == request;
    }

    /// <summary>Called for every sprite that the game loads; takes only the selected photo, in its current blur state.</summary>
    private void SetPhoto(Sprite sprite, string id, bool isBlurred)
    {
        if (_requested != (id, isBlurred))
            return;

        Panel.SetPhoto(sprite);
        Panel.ShowLoader(false);
    }
}
