/*
 * Layers a coloured face, a text label and an idle icon, and recolours the face and toggles border
 * and icon when the enabled state changes.
 */
namespace Kestrune.Views;

/// <summary>An answer that costs nothing: white with a rose edge. Disabled, it is the placeholder for the next answer.</summary>
internal sealed class FreeAnswerButton : Button
{
    /// <summary>
    /// Shared by all instances, because disabling drops the border and enabling puts this one back.
    /// </summary>
    private static readonly Border Edge = new(Colors.Rose, 2);

    private readonly Box _face;
    private readonly Label _text;
    private readonly Icon _idle;

    public FreeAnswerButton()
    {
        PressedScale = 0.98f;
        Children =
        [
            _face = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Border = Edge, Corners = Corners.Round },
            _text = new Label { Style = TextStyle.Number.In(Colors.Rose), Anchor = Anchor.Left, Margin = new(22, 0), MaxLines = 2, PrefersOneLine = true },
            _idle = new Icon(Icons.Send) { Color = Colors.Empty, Anchor = Anchor.Right, Margin = new(0, 0, 20, 0), Active = false },
        ];
    }

    public override string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }

    /// <summary>
    /// The idle icon shows only without the edge: disabled gives a blush face, no border and the
    /// icon, enabled the reverse.
    /// </summary>
    protected override void OnEnabledChanged(bool enabled)
    {
        _face.Color = enabled ? Colors.Paper : Colors.Blush;
        _face.Border = enabled ? Edge : null;
        _idle.Active = !enabled;
    }
}
