namespace Kestrune.Views;

/// <summary>The end of a stage on the progress bar: its reward, or a tick once that has been collected.</summary>
public sealed class MarkerView : Box
{
    private const double FadeSeconds = 0.5;

    private readonly Picture _markertImage;
    private readonly Box _markertOn;
    private readonly Particles _effect;

    /// <param name="isFinish">The top of the bar: larger, golden, and with a picture of its own.</param>
    public MarkerView(bool isFinish)
    {
        Width = Height = isFinish ? 50 : 40;
        Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f));
        Color = isFinish ? Colors.GoldTint : Colors.Paper;
        Corners = Corners.Round;
        Border = new(isFinish ? Colors.Gold : Colors.Line, 3);
        Shadow = Shadows.Small;
        Children =
        [
            _markertImage = new Picture { SpriteId = isFinish ? "lovegame_icon" : "", Width = Length.Fill, Height = Length.Fill, Margin = new(isFinish ? 9 : 4) },
            _markertOn = new Box
            {
                Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round, Border = new(Colors.Mint, 3),
                Children = [new Icon(Icons.Check) { Width = 20, Height = 20, Color = Colors.MintText, Anchor = Anchor.Center }],
            },
            _effect = new Particles(ParticleStyle.Sparkles) { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    /// <param name="positionY">Above the foot of the bar.</param>
    /// <param name="spriteId">Null keeps the marker's picture.</param>
    public void SetMarker(float positionY, string? spriteId, bool isCompleted)
    {
        Position = new(0, -positionY);
        _markertImage.SpriteId = spriteId ?? _markertImage.SpriteId;
        _markertImage.Active = !isCompleted;
        _markertOn.Active = isCompleted;
    }

    /// <summary>On the canvas.</summary>
    public Vector2 GetPosition() => ToCanvas(Size / 2);

    public Tween SetCompletedMarker()
    {
        _markertOn.Alpha = 0;
        _markertOn.Active = true;
        return this.Sequence().Then(_markertOn.FadeTo(1, FadeSeconds)).Do(_effect.Play).Then(_markertImage.FadeTo(0, FadeSeconds)).Play();
    }
}
