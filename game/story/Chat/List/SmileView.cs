namespace Kestrune.Views;

/// <summary>A smile on a line.</summary>
public class SmileView : Button
{
    private const float PopScale = 2;
    private const double PopSeconds = 0.5;

    private readonly Label _smileText;
    private readonly Icon _selectSmileIcon;

    public SmileView()
    {
        Width = 30;
        Height = 30;
        Active = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small },
            _selectSmileIcon = new Icon(Icons.Heart) { Width = 16, Height = 16, Color = Colors.InkOff, Anchor = Anchor.Center },
            _smileText = new Label { Style = TextStyle.Body, Anchor = Anchor.Center },
        ];
    }

    /// <summary>The name of the picture; without one it invites the player to choose.</summary>
    public void SetSmileText(string? smileId)
    {
        Active = true;
        _selectSmileIcon.Active = string.IsNullOrEmpty(smileId);
        _smileText.Text = string.IsNullOrEmpty(smileId) ? "" : RichText.Sprite(smileId);
    }

    public void Animate()
    {
        _smileText.Scale = new(PopScale);
        _smileText.ScaleTo(1, PopSeconds);
    }
}
