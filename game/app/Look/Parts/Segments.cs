/*
 * Places a pill behind a row of equally wide buttons, one for each text. A click sets Selected,
 * which recolours the labels, slides the pill and then raises SelectEvent. The pill's place is
 * derived from the current width and selection, so a resize can simply set it again.
 */
namespace Kestrune;

/// <summary>A segmented control. A white pill slides to the selected segment.</summary>
public sealed class Segments : Box
{
    private readonly Box _pill;
    private readonly List<Label> _labels = [];
    private readonly Row _row;
    private int _selected;

    public Segments()
    {
        Width = Length.Fill;
        Height = 48;
        Corners = Corners.Round;
        Color = new(0xF7, 0xD9, 0xE0);
        Children =
        [
            _pill = new Box { Height = Length.Fill, Margin = new(4), Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small },
            _row = new Row { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    /// <summary>With markup, as "&lt;sprite name=Coins&gt; Coins".</summary>
    public IReadOnlyList<string> Texts
    {
        init
        {
            for (var i = 0; i < value.Count; i++)
            {
                // The click handler needs its own copy, since the loop variable is shared and
                // would end up as the count.
                var index = i;
                var label = new Label { Text = value[i], Style = TextStyle.Number, Anchor = Anchor.Center, MaxLines = 1 };
                var button = new Button { Name = RichText.Strip(value[i]).Trim(), Width = Length.Fill, Height = Length.Fill, Children = [label] };
                button.ClickEvent += () => Selected = index;
                _labels.Add(label);
                _row.Add(button);
            }

            _pill.Width = Length.Share(1f / value.Count);
            ShowColors();
        }
    }

    public int Selected
    {
        get => _selected;
        set
        {
            // Choosing the current segment again, including the initial 0, raises no event.
            if (_selected == value)
                return;

            _selected = value;
            ShowColors();

            // Before the first layout there is no width to animate over; OnResize positions the pill.
            if (Size.X > 0)
                _pill.MoveXTo(PillPlace, Motion.Tab);
            // Comes last, so handlers already read the new selection. Setting it from code raises
            // the event too.
            SelectEvent?.Invoke(value);
        }
    }

    /// <summary>
    /// With a width of 300, three labels and segment 2 this is 200. The minimum of 1 avoids
    /// dividing by zero without texts.
    /// </summary>
    private float PillPlace => Size.X / Math.Max(1, _labels.Count) * _selected;

    public event Action<int>? SelectEvent;

    /// <summary>
    /// Jumps without animation.
    /// </summary>
    protected override void OnResize() => _pill.Position = new(PillPlace, 0);

    private void ShowColors()
    {
        for (var i = 0; i < _labels.Count; i++)
            _labels[i].Color = i == _selected ? Colors.Ink : Colors.InkSoft;
    }
}
