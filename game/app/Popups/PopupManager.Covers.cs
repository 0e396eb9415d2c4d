using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>Overlays: the scene loader, the waiting indicator and the dim layer behind rewards.</summary>
public sealed partial class PopupManager
{
    private const double FadeSeconds = 0.5;
    private const double SplashRestSeconds = 1;
    private const int LeastLoaderMilliseconds = 1000;

    private readonly SceneLoaderView _splashLoader = new();
    private readonly WaitingView _splash = new();
    private readonly VeilView _fadeForPopup = new();
    private readonly FadeView _fadeImage = new();
    private Tween? _tweenerPopup;
    private Tween? _tweener;
    private Tween? _splashTweener;
    private bool _loaderActive;
    private DateTimeOffset _showSceneLoaderDateTime;

    /// <summary>The reaction effect of chats, dates and photos.</summary>
    public EffectController Effects { get; } = new();

    public void ShowSceneLoader() => ShowSceneLoader(LoadingTips.Next(), isLoading: true);

    /// <summary>Covers the game like the scene loader, but nothing is loading.</summary>
    public void ShowCurtain(string notice) => ShowSceneLoader(notice, isLoading: false);

    /// <summary>Hides the loader once it has been visible for at least a second, to avoid flicker.</summary>
    public async Task HideSceneLoader()
    {
        var start = _showSceneLoaderDateTime;
        var shown = (_clock.Now - start).TotalMilliseconds;
        var left = Math.Clamp(LeastLoaderMilliseconds - shown, 0, LeastLoaderMilliseconds);
        if (left > 0)
            await _frames.Delay(left / 1000);

        // Shown again in the meantime: the next call hides it.
        if (_showSceneLoaderDateTime != start)
            return;

        if (_loaderActive)
            Afterimage.Of(_splashLoader)?.FadeOver(_stage.Curtain, Motion.Scene);
        _splashLoader.Active = false;
        _loaderActive = false;
    }

    public void ShowShopLoader()
    {
        _splashTweener?.Stop();
        _splash.Alpha = 1;
        _splash.Active = true;
    }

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

    /// <summary>Fades the full-screen cover in, then calls the action.</summary>
    public void FadeIn(Action? action = null) => _frames.Run(() => FadeScreen(1, action));

    /// <summary>Fades the cover out, then calls the action. Fades are queued.</summary>
    public void FadeOut(Action? action = null) => _frames.Run(() => FadeScreen(0, action));

    /// <summary>Shows the waiting indicator and calls the action when the task completes. The indicator stays until it is hidden.</summary>
    public void SplashFadeIn(Action? action = null, Task? task = null) => _frames.Run(async () =>
    {
        ShowShopLoader();
        if (task is not null)
            await task;
        action?.Invoke();
    });

    /// <summary>Fades the waiting indicator out after a short delay.</summary>
    public void SplashFadeOut(Action? action = null)
    {
        _splashTweener?.Stop();
        _splashTweener = _splash.FadeTo(0, FadeSeconds).Delay(SplashRestSeconds).Then(() =>
        {
            _splash.Active = false;
            action?.Invoke();
        });
    }

    private void ShowSceneLoader(string text, bool isLoading)
    {
        var before = _loaderActive ? null : Afterimage.Of(_stage.Root);
        _splashLoader.ShowText(text, isLoading);
        _splashLoader.Active = true;
        before?.FadeOver(_stage.Curtain, Motion.Scene);
        _loaderActive = true;
        _showSceneLoaderDateTime = _clock.Now;
    }

    private async Task FadeScreen(float opacity, Action? action)
    {
        await _frames.Until(() => _tweener is null);
        _fadeImage.Active = true;
        _tweener = _fadeImage.FadeTo(opacity, FadeSeconds);
        await _tweener;
        _fadeImage.Active = opacity > 0;
        _tweener = null;
        action?.Invoke();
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
        _stage.Curtain.Add(_fadeImage);
        _stage.Curtain.Add(_splash);
        _stage.Curtain.Add(_splashLoader);
    }
}
