namespace Kestrune.Views;

/// <summary>Insets its content by the safe area at the top and sides, but not at the bottom.</summary>
public sealed class SafeArea : Container
{
    private const float ReferenceHeight = 812;

    /// <summary>No insets.</summary>
    private static readonly Edges FullArea = new(0);

    private Stage? _stage;
    private Edges? _lastSafeArea;

    /// <summary>Raised with the top inset, scaled to a screen that is 812 units high.</summary>
    public event Action<float>? SafeAreaHeightEvent;

    /// <summary>Turns the insets off.</summary>
    public bool IgnoreSafeArea
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public SafeArea()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    protected override void OnActiveChanged(bool active)
    {
        _stage?.ResizeEvent -= Refresh;
        _stage = active ? Stage : null;
        _stage?.ResizeEvent += Refresh;
        Refresh();
    }

    private void Refresh()
    {
        if (_stage is null)
            return;

        var area = IgnoreSafeArea ? FullArea : _stage.SafeArea with { Bottom = 0 };
        if (area == _lastSafeArea)
            return;

        _lastSafeArea = Margin = area;
        OnSafeAreaHeightChangedEvent(area.Top * ReferenceHeight / _stage.Size.Y);
    }

    private void OnSafeAreaHeightChangedEvent(float inset) => SafeAreaHeightEvent?.Invoke(inset);
}
