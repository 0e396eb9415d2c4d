namespace Kestrune.Views;

/// <summary>Something of others that lies over the whole game. It takes the taps and the back key for itself.</summary>
internal abstract class OutsideView : Container
{
    private Tween? _entrance;

    /// <summary>It has faded in: nothing of the game can be seen any longer.</summary>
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

        // As long as a popup takes to leave: one that gives way to this is gone by then.
        _entrance = this.FadeTo(1, Motion.Popup).Then(() => OpenedEvent?.Invoke());
    }

    /// <summary>Fades out and is gone. The second tap of a double tap still ends here.</summary>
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
