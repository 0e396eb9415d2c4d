namespace Kestrune.Views;

/// <summary>
/// Slides a panel in from a screen edge and out again. A new slide stops the running one, which releases its awaiters.
/// </summary>
internal sealed class EdgePanel(Node panel, Vector2 direction, double seconds, Easing ease)
{
    private const float Reach = 24;

    private Tween? _slide;

    /// <summary>Outside the screen, its shadow included.</summary>
    private Vector2 Hidden => direction * (panel.Size + new Vector2(panel.Margin.Horizontal + Reach, panel.Margin.Vertical + Reach));

    public Tween Show()
    {
        if (!panel.Active)
        {
            panel.Active = true;
            panel.LayoutNow();
            panel.Position = Hidden;
        }

        return Slide(Vector2.Zero);
    }

    public Tween Hide() => Slide(Hidden).Then(() => panel.Active = false);

    public void Reset()
    {
        _slide?.Stop();
        panel.Active = false;
    }

    private Tween Slide(Vector2 to)
    {
        _slide?.Stop();
        return _slide = panel.MoveTo(to, seconds).Ease(ease);
    }
}
