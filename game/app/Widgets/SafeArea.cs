namespace Kestrune.Views;

/// <summary>Keeps its content clear of notches and round corners at the top and the sides. It reaches the lower edge in any case.</summary>
public sealed class SafeArea : Container
{
    private Stage? _stage;
    private Edges? _lastSafeArea;

    /// <summary>How much is kept free at the top.</summary>
    public event Action<float>? SafeAreaHeightEvent;

    /// <summary>The content may lie under notches too.</summary>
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
