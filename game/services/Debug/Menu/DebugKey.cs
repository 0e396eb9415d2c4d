/*
 * Builds a full-width button from a coloured box and a centred caption, and arranges such buttons
 * in a grid with a fixed gap.
 */
namespace Kestrune.DebugTools;

/// <summary>A plain key of the developers' tools. Their captions are in English only.</summary>
internal sealed class DebugKey : Button
{
    /// <summary>
    /// KeyStrip adds up its height from this and Gap, so the keys and the grid must keep to both
    /// values.
    /// </summary>
    public const float KeyHeight = 44;
    public const float Gap = 4;

    private readonly Box _paper;
    private readonly Label _caption;

    public DebugKey(string caption, Action onTap)
    {
        Width = Length.Fill;
        Height = KeyHeight;
        Children =
        [
            _paper = new Box { Width = Length.Fill, Height = Length.Fill, Corners = 12, Color = Colors.Paper },
            _caption = new Label
            {
                Text = caption, Style = TextStyle.Tiny with { Size = 13, LineHeight = 16 }, Width = Length.Fill, Margin = new(3, 0),
                Anchor = Anchor.Center, TextAlign = TextAlign.Center, MaxLines = 2,
            },
        ];
        ClickEvent += onTap;
    }

    public SKColor Ink
    {
        init => _caption.Color = value;
    }

    public SKColor Paper
    {
        init => _paper.Color = value;
    }

    public static Grid Grid(int columns, params Node[] keys) => new() { Width = Length.Fill, Columns = columns, Spacing = Gap, Children = keys };

    /// <summary>
    /// Overwrites both colours when the key is disabled. An initializer must therefore set Ink and
    /// Paper before Enabled, or they would paint over the disabled look.
    /// </summary>
    protected override void OnEnabledChanged(bool enabled)
    {
        if (!enabled)
            (_paper.Color, _caption.Color) = (Colors.Off, Colors.InkSoft);
    }
}
