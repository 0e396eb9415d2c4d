using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Shows one kind of popup and decides what happens in it. Most answer one signal with one popup: <see cref="PopupController{TSignal, TView}"/>.
/// </summary>
public abstract class BasePopupController(SignalBus signalBus, PopupManager popupManager) : IInitializable
{
    private BasePopupView? _basePopupView;

    protected SignalBus SignalBus => signalBus;

    protected PopupManager PopupManager => popupManager;

    /// <summary>The place to subscribe to the show signal.</summary>
    public abstract void Initialize();

    /// <summary>A view of its own to fill and show, or none when the popup is open, closing or being made.</summary>
    protected async Task<TView?> GetView<TView>() where TView : BasePopupView, new()
    {
        // Asked first: a second view that nobody fills would lie over the game unseen.
        if (_basePopupView is not null || await popupManager.GetView<TView>() is not { } view)
            return null;

        _basePopupView = view;
        view.CloseEvent += () => _basePopupView = null;
        return view;
    }
}
