namespace Kestrune.Views.Popups;

/// <summary>
/// The base of popup views. A view is created for one showing and disposed when it closes. It animates itself and reports taps; its controller holds
/// the logic. Set the behaviour flags in the constructor.
/// </summary>
public abstract class BasePopupView : Container, IPressable
{
    private const double FadeSeconds = 0.8;

    private Action? _backgroundTap;
    private Tween? _closeTweener;
    private Image? _backImage;
    private bool _isAbandoned;

    /// <summary>Called on the back key while this view is on top, and on a background tap if <see cref="EscapeOnBackPressed"/> is set.</summary>
    public Action? OnEscape { get; set; }

    /// <summary>Called when the manager removes the view from the stack.</summary>
    public Action? OnExit { get; set; }

    /// <summary>Called when the view is on top again after the one above it has closed.</summary>
    public Action? OnOpenBack { get; set; }

    /// <summary>Raised exactly once, when the view begins to close. For tidying up; what closing means to the player belongs in <see cref="DismissEvent"/>.</summary>
    public event Action? RequestCloseEvent;

    /// <summary>Raised after the view has been disposed. For tidying up.</summary>
    public event Action? CloseEvent;

    /// <summary>
    /// Raised after <see cref="RequestCloseEvent"/>, unless the session restarts: a player who is away has not answered "no" or seen a reward.
    /// </summary>
    public event Action? DismissEvent;

    /// <summary>Raised after <see cref="CloseEvent"/>, unless the session restarted before the view began to close.</summary>
    public event Action? DismissedEvent;

    /// <summary>Only for <see cref="PopupManager"/>.</summary>
    public event Action<BasePopupView>? PopupManagerRequestCloseEvent;

    public event Action? PopupStartFinishedEvent;

    /// <summary>The back key closes the view.</summary>
    public bool DefaultEscape { get; protected set; } = true;

    /// <summary>A page inside the view that the back key leaves first; null if none is open.</summary>
    public virtual Node? InnerPage => null;

    /// <summary>Opening this view closes the one on top.</summary>
    public bool hidePreviosWindow { get; protected set; } = true;

    /// <summary>Closes this view when any other opens above it.</summary>
    public bool hideOnNewPopupOpen { get; protected set; }

    /// <summary>Trophy notices wait until this view has closed. For views with a headline, balances or an instruction that a notice would cover.</summary>
    public bool HoldsNotices { get; protected set; }

    /// <summary>A tap outside the panel acts as the back key.</summary>
    public bool EscapeOnBackPressed { get; protected set; }

    /// <summary>For pages that fill the screen: a picture of the closed page fades out over the screen below.</summary>
    public bool FadesAway { get; protected set; }

    /// <summary>The number of views below this one when it opened.</summary>
    public int indexInStack { get; internal set; }

    /// <summary>True once the view has begun to close. It then ignores taps.</summary>
    public bool Closing { get; private set; }

    bool IPressable.CanPress => _backgroundTap is not null;

    Cursor IPressable.Cursor => Cursor.Arrow;

    /// <summary>The node that fades in and out. Null means no fade.</summary>
    protected Container? CanvasGroup { get; set; }

    protected BasePopupView()
    {
        Name = GetType().Name;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;

        // Hidden until ShowPopup, after the controller has filled it.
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
        // Before the controller clears the view.
        if (FadesAway && Afterimage.Of(this) is { } picture)
        {
            picture.Alpha = Alpha;
            picture.FadeOver(Stage!.Popups, Motion.Scene);
        }

        if (!Closing)
            OnRequestCloseEvent();
        OnPopupManagerRequestCloseEvent();
    }

    /// <summary>A tap outside the panel acts as the back key.</summary>
    public void SubscribeBackgroundButton()
    {
        if (EscapeOnBackPressed && !Closing)
            _backgroundTap = () => OnEscape.SafeInvoke();
    }

    /// <summary>Replaces the action of a tap outside the panel.</summary>
    public void SubscribeBackgroundButton(Action? action) => _backgroundTap = action;

    public void UnsubscribeBackButton() => _backgroundTap = null;

    /// <summary>Fades the view out and lets taps through, ahead of closing it.</summary>
    public void Fade()
    {
        TakesTaps = false;
        _closeTweener?.Stop();
        _closeTweener = CanvasGroup?.FadeTo(0, FadeSeconds);
    }

    /// <summary>Shows a picture at its natural size behind the popup's content, above the veil.</summary>
    public void InitBackImage(Sprite image)
    {
        if (_backImage is null)
            Add(_backImage = new() { Anchor = Anchor.Center, TakesTaps = false }, at: Children is [PopupVeil, ..] ? 1 : 0);
        _backImage.Sprite = image;
    }

    void IPressable.OnPress(Vector2 at)
    {
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
        // Taps on the panel bubble up to here too, so check the hit target.
        if (tapped && Stage?.Input.TargetAt(at) == this)
            _backgroundTap.SafeInvoke();
    }

    /// <summary>Disposes the view. Only for <see cref="PopupManager"/>.</summary>
    internal void CloseAndDestroy()
    {
        if (!Closing)
            OnRequestCloseEvent();
        Dispose();
        CloseEvent?.Invoke();
        if (!_isAbandoned)
            DismissedEvent?.Invoke();
    }

    /// <summary>Disposes the view because the session restarts. Only for <see cref="PopupManager"/>.</summary>
    internal void Abandon()
    {
        _isAbandoned = !Closing;
        CloseAndDestroy();
    }

    /// <summary>Called once before the view's first frame and entrance animation.</summary>
    protected virtual void Initialize()
    {
        if (DefaultEscape)
            OnEscape += Close;
    }

    protected virtual void OnRequestCloseEvent()
    {
        // The buttons stay visible during the closing animation, so disable them to prevent a second answer.
        Closing = true;
        Interactable = false;
        UnsubscribeBackButton();
        RequestCloseEvent?.Invoke();
        if (!_isAbandoned)
            DismissEvent?.Invoke();
    }

    protected void OnPopupManagerRequestCloseEvent() => PopupManagerRequestCloseEvent?.Invoke(this);

    protected sealed override void OnStart()
    {
        Initialize();
        OnPopupStartFinishedEvent();
    }

    private void OnPopupStartFinishedEvent() => PopupStartFinishedEvent?.Invoke();

    /// <summary>Creates popup views for <see cref="PopupManager"/>. Nothing is injected: a view gets its data from its controller.</summary>
    public sealed class PopupFactory
    {
        public TView Create<TView>() where TView : BasePopupView, new() => new();
    }
}
