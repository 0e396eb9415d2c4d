namespace Kestrune.Views;

/// <summary>The discount on a skip, on the top left corner of its button. Hidden while there is none.</summary>
internal sealed class SaleBadge : Box
{
    private readonly Label _label;

    public SaleBadge()
    {
        Active = false;
        Floating = true;
        TakesTaps = false;
        Color = Colors.Rose;
        Corners = Corners.Round;
        Anchor = new(new Vector2(0, 0), new Vector2(0, 0.8f));
        Position = new(8, 0);
        Children = [_label = new Label { Style = TextStyle.Number.In(SKColors.White), Anchor = Anchor.Center, Margin = new(10, 0), MaxLines = 1 }];
    }

    public void Show(string sale)
    {
        Active = sale.Length > 0;
        _label.Text = sale.Replace('\n', ' ');
    }
}
