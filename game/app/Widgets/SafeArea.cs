namespace Kestrune.Views;

/// <summary>Insets its content by the safe area at the top and sides, but not at the bottom.</summary>
public sealed class SafeArea : Container
{
    private Stage? _stage;
    private Edges? _lastSafeArea;

    /// <summary>Raised with the top inset.</summary>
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

        var area = IgnoreSafeArea ? default : _stage.SafeArea with { Bottom = 0 };
        if (area == _lastSafeArea)
            return;

        _lastSafeArea = Margin = area;
        SafeAreaHeightEvent?.Invoke(area.Top);
    }
}
