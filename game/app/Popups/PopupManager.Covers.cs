using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>What covers the screen while the game is busy: the scene loader, the waiting overlay and the dim behind rewards.</summary>
public sealed partial class PopupManager
{
    private const double FadeSeconds = 0.5;
    private const int LeastLoaderMilliseconds = 1000;

    private readonly SceneLoaderView _splashLoader = new();
    private readonly WaitingView _splash = new();
    private readonly VeilView _fadeForPopup = new();
    private Tween? _tweenerPopup;
    private bool _loaderActive;
    private DateTimeOffset _showSceneLoaderDateTime;

    /// <summary>The reaction effect of chats, dates and photos.</summary>
    public EffectController Effects { get; } = new();

    public void ShowSceneLoader()
    {
        _splashLoader.ShowTip(LoadingTips.Next());
        _splashLoader.Active = true;
        _loaderActive = true;
        _showSceneLoaderDateTime = _clock.Now;
    }

    /// <summary>Hides it when it has been up for a second at least, so that nothing flashes.</summary>
    public async Task HideSceneLoader()
    {
        var shown = (_clock.Now - _showSceneLoaderDateTime).TotalMilliseconds;
        var left = Math.Clamp(LeastLoaderMilliseconds - shown, 0, LeastLoaderMilliseconds);
        if (left > 0)
            await _frames.Delay(left / 1000);

        _splashLoader.Active = false;
        _loaderActive = false;
    }

    public void ShowShopLoader() => _splash.Active = true;

    public void HideShopLoader() => _splash.Active = false;

    /// <summary>Dims what lies behind the popups.</summary>
    public async Task FadeInPopup(float opacity)
    {
        await _frames.Until(() => _tweenerPopup is null);
        _fadeForPopup.Active = true;
        await FadeVeil(opacity);
    }

    public async Task FadeOutPopup()
    {
        await _frames.Until(() => _tweenerPopup is null);
        await FadeVeil(0);
        _fadeForPopup.Active = false;
    }

    private async Task FadeVeil(float opacity)
    {
        _tweenerPopup = _fadeForPopup.FadeTo(opacity, FadeSeconds);
        await _tweenerPopup;
        _tweenerPopup = null;
    }

    private void AddCovers()
    {
        _stage.Popups.Add(_fadeForPopup, at: 0);
        _stage.Curtain.Add(Effects);
        _stage.Curtain.Add(_splash);
        _stage.Curtain.Add(_splashLoader);
    }
}
