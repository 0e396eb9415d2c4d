namespace Kestrune.Views;

/// <summary>A picture and the player's balance of it. An empty balance is pale.</summary>
public abstract class CountObject : Row
{
    private readonly Image _icon;
    private readonly Label _count;

    protected CountObject()
    {
        Align = Align.Center;
        Justify = Justify.Center;
        Spacing = 5;
        Width = Length.Fill;
        Children = [_icon = new Image { Width = 26, Height = 26 }, _count = new Label { Style = TextStyle.Number, MaxLines = 1, MinScale = 0.6f }];
    }

    /// <summary>Highlights a balance that is shown for the first time.</summary>
    public Tween PlayAnimation() => this.PunchScale(0.5f, seconds: 1.5, swings: 1);

    protected void Show(string picture, int count)
    {
        _icon.Sprite = InlineSprites.Find(picture);
        _icon.Alpha = count > 0 ? 1 : 0.5f;
        _count.Text = $"{count}";
        _count.Color = count > 0 ? Colors.Ink : Colors.InkSoft;
    }
}
