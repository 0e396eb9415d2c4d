namespace Kestrune.Views;

/// <summary>A smile on a line.</summary>
public sealed class SmileView : Button
{
    public const double PopSeconds = 0.5;

    private const string OpenName = "Choose a smile";
    private const float DiscSize = 30;
    private const float PopScale = 2;

    private readonly Label _smileText;
    private readonly Icon _selectSmileIcon;

    public SmileView()
    {
        // Large enough for a finger, but only the disc takes room.
        Width = Sizes.Touch;
        Height = Sizes.Touch;
        Margin = new((DiscSize - Sizes.Touch) / 2);
        Name = OpenName;
        Active = false;
        Children =
        [
            new Box { Width = DiscSize, Height = DiscSize, Anchor = Anchor.Center, Corners = Corners.Round, Color = Colors.Paper, Shadow = Shadows.Small },
            _selectSmileIcon = new Icon(Icons.Heart) { Width = 16, Height = 16, Color = Colors.InkOff, Anchor = Anchor.Center },
            _smileText = new Label { Style = TextStyle.Body, Anchor = Anchor.Center },
        ];
    }

    /// <summary>The start of the flying experience stars.</summary>
    public Node ExperienceMark => _smileText;

    /// <summary>Shows the inline sprite of this name, or an empty heart if there is none.</summary>
    public void SetSmileText(string? smileId)
    {
        Show();
        TakesTaps = false;
        _selectSmileIcon.Active = string.IsNullOrEmpty(smileId);
        _smileText.Text = string.IsNullOrEmpty(smileId) ? "" : RichText.Sprite(smileId);
    }

    /// <summary>The empty heart, which opens and closes the chooser.</summary>
    public void Invite(Action tap, bool isChooserOpen)
    {
        Name = isChooserOpen ? "Close the smiles" : OpenName;
        SetSmileText(null);
        TakesTaps = true;
        ReplaceListeners(tap);
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void Animate()
    {
        _smileText.Scale = new(PopScale);
        _smileText.ScaleTo(1, PopSeconds);
    }
}
