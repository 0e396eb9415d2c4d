namespace Kestrune.Views;

/// <summary>Keeps its content clear of notches and round corners at the top and the sides. It reaches the lower edge in any case.</summary>
public sealed class SafeArea : Container
{
    private Stage? _stage;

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
        if (_stage is not null)
            Margin = _stage.SafeArea with { Bottom = 0 };
    }
}
