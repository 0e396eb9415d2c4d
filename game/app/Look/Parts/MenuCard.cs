namespace Kestrune;

/// <summary>Lines of a menu on one card, with thin rules between them.</summary>
public sealed class MenuCard : Card
{
    private readonly Column _lines;

    public MenuCard()
    {
        Width = Length.Fill;
        Children = [_lines = new Column { Width = Length.Fill, Mask = Mask.Round(Sizes.CardCorner) }];
    }

    public IReadOnlyList<MenuRow> Rows
    {
        init
        {
            foreach (var row in value)
            {
                if (_lines.Children.Count > 0)
                    _lines.Add(new Box { Width = Length.Fill, Height = 1, Margin = new(0, -1, 0, 0), Color = Colors.Line });
                _lines.Add(row);
            }
        }
    }
}
