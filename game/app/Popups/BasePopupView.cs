using System.Numerics;

namespace Kestrune.Views.Popups;

/// <summary>
/// A popup as the player sees it: made for one showing, destroyed when it closes. It reports taps and knows how to come and go;
/// its controller decides everything else. A view sets its flags in its constructor.
/// </summary>
public abstract class BasePopupView : Container, IPressable
{
    private const double FadeSeconds = 0.8;

    private Action? _backgroundTap;
    private Tween? _closeTweener;

    /// <summary>The back key while this view is on top; also a tap on the background, with <see cref="EscapeOnBackPressed"/>.</summary>
    public Action? OnEscape { get; set; }

    /// <summary>The manager takes the view off the stack.</summary>
    public Action? OnExit { get; set; }

    /// <summary>The view is the top one again, since one above it has closed.</summary>
    public Action? OnOpenBack { get; set; }

    /// <summary>The view is gone.</summary>
    public event Action? CloseEvent;

    /// <summary>The view has begun to close. Once in its life, whichever way it closes.</summary>
    public event Action? RequestCloseEvent;

    /// <summary>For the popup manager alone.</summary>
    public event Action<BasePopupView>? PopupManagerRequestCloseEvent;

    public event Action? PopupStartFinishedEvent;

    /// <summary>The back key closes the view.</summary>
    public bool DefaultEscape { get; protected set; } = true;

    /// <summary>Opening this view closes the one on top.</summary>
    public bool hidePreviosWindow { get; protected set; } = true;

    /// <summary>This view closes when any other opens above it.</summary>
    public bool hideOnNewPopupOpen { get; protected set; }

    /// <summary>A tap beside the popup acts like the back key.</summary>
    public bool EscapeOnBackPressed { get; protected set; }

    /// <summary>How many views lay below when this one opened.</summary>
    public int indexInStack { get; internal set; }

    /// <summary>It has begun to close: nothing in it reacts to taps any longer.</summary>
    public bool Closing { get; private set; }

    bool IPressable.CanPress => _backgroundTap is not null;

    /// <summary>What fades. Without it a plain view is simply there.</summary>
    protected Container? CanvasGroup { get; set; }

    protected BasePopupView()
    {
        Name = GetType().Name;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;

        // Seen from ShowPopup on, when its controller has filled it.
        Active = false;
    }

    public virtual void ShowPopup(bool instant)
    {
        _closeTweener?.Stop();
        if (CanvasGroup is not null)
        {
            CanvasGroup.Alpha = instant ? 1 : 0;
            if (!instant)
                _closeTweener = CanvasGroup.FadeTo(1, seconds: 1);
        }

        Active = true;
        SubscribeBackgroundButton();
    }

    public virtual void Close()
    {
        if (!Closing)
            OnRequestCloseEvent();
        OnPopupManagerRequestCloseEvent();
    }

    public void SubscribeBackgroundButton()
    {
        if (EscapeOnBackPressed && !Closing)
            _backgroundTap = () => OnEscape.SafeInvoke();
    }

    /// <summary>Gives a tap beside the popup another meaning.</summary>
    public void SubscribeBackgroundButton(Action? action) => _backgroundTap = action;

    public void UnsubscribeBackButton() => _backgroundTap = null;

    /// <summary>Lets what lies below shine through, and be tapped, before the view closes.</summary>
    public void Fade()
    {
        TakesTaps = false;
        _closeTweener?.Stop();
        _closeTweener = CanvasGroup?.FadeTo(0, FadeSeconds);
    }

    void IPressable.OnPress(Vector2 at)
    {
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
        // Taps on the popup's own paper arrive here too.
        if (tapped && Stage?.Input.TargetAt(at) == this)
            _backgroundTap.SafeInvoke();
    }

    /// <summary>The last step, for the popup manager alone.</summary>
    internal void CloseAndDestroy()
    {
        if (!Closing)
            OnRequestCloseEvent();
        Dispose();
        CloseEvent?.Invoke();
    }

    /// <summary>Once, before the view's first frame and so before its entrance.</summary>
    protected virtual void Initialize()
    {
        if (DefaultEscape)
            OnEscape += Close;
    }

    protected virtual void OnRequestCloseEvent()
    {
        // One answer a showing: the buttons stay visible for half a second more.
        Closing = true;
        Interactable = false;
        UnsubscribeBackButton();
        RequestCloseEvent?.Invoke();
    }

    protected void OnPopupManagerRequestCloseEvent() => PopupManagerRequestCloseEvent?.Invoke(this);

    protected sealed override void OnStart()
    {
        Initialize();
        PopupStartFinishedEvent?.Invoke();
    }
}
