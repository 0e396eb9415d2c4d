/*
 * Lays out an evening's card once in the constructor, then Init fills it from a DateBoxData. The
 * cocktail label and the check badge share the same spot at the top, and Init leaves exactly one
 * of them active, so it must run before the card is shown.
 */
namespace Kestrune.Views;

/// <summary>One evening in the juice bar's row: open or completed, with the level that it needs.</summary>
public sealed class DateBoxView : Card
{
    private readonly Label _open;
    private readonly Box _completed;
    private readonly Label _dateText;
    private readonly Label _levelText;

    public DateBoxView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Children =
        [
            _open = new Label { Text = RichText.Sprite("cocktail"), Style = TextStyle.Title, Anchor = Anchor.Top, Margin = new(0, 12, 0, 0) },
            _completed = new Box
            {
                Name = "Completed", Width = 32, Height = 32, Anchor = Anchor.Top, Margin = new(0, 11, 0, 0), Color = Colors.MintText, Corners = Corners.Round,
                Children = [new Icon(Icons.Check) { Width = 18, Height = 18, Color = SKColors.White, Anchor = Anchor.Center }],
            },
            new Column
            {
                Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 8), Align = Align.Center,
                Children = [_dateText = new Label { Style = TextStyle.Number }, _levelText = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft) }],
            },
        ];
    }

    /// <param name="isNext">The evening that the start button plays. It has a golden edge.</param>
    public void Init(DateBoxData box, bool isNext)
    {
        // LevelReq 5 and DateId 3 read "Lvl5" and "D3"; these texts do not go through
        // Localization.
        _levelText.Text = $"Lvl{box.LevelReq}";
        _dateText.Text = $"D{box.DateId}";
        _open.Active = !box.IsFinished;
        _completed.Active = box.IsFinished;
        // Edge and scale are written for both cases, so a card filled again as an ordinary evening
        // drops the gold edge and returns from 1.06 to 1.
        Border = isNext ? new(Colors.Gold, 3) : null;
        Scale = new(isNext ? 1.06f : 1);
    }
}
