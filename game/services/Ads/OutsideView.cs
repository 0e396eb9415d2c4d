namespace Kestrune.Views;

/// <summary>A full-screen view of an outside service, such as an advert or a system prompt. It takes all taps and the back key.</summary>
internal abstract class OutsideView : Container
{
    private Tween? _entrance;

    /// <summary>Raised when the view has faded in.</summary>
    public event Action? OpenedEvent;

    protected OutsideView()
    {
        Name = GetType().Name;
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }

    public void Open(Stage stage)
    {
        stage.Curtain.Add(this);
        stage.Input.BackTaker = OnBack;
        Alpha = 0;

        // The fade lasts as long as a popup's exit, so that a closing popup is gone before an advert stops game time.
        _entrance = this.FadeTo(1, Motion.Popup).Then(() => OpenedEvent?.Invoke());
    }

    /// <summary>Fades out and disposes the view. It blocks taps meanwhile, to absorb a double tap.</summary>
    public void Close()
    {
        if (Disposed)
            return;

        Stage!.Input.BackTaker = null;
        Interactable = false;
        _entrance?.Stop();
        this.FadeTo(0, Motion.Scene).Then(Dispose);
    }

    protected abstract void OnBack();
}
