namespace Kestrune.Views;

/// <summary>A reward box. It flies in from its shop card or stage marker, waits for a tap and bursts open.</summary>
public sealed class WrappedBox : Button
{
    private const double ArrivalSeconds = 0.5;
    private const double PulseSeconds = 0.5;
    private const float FarScale = 0.25f;
    private const float RestScale = 0.8f;

    private static readonly ParticleStyle Sparks = ParticleStyle.Sparkles with { Burst = 40, Rate = 0, Life = new(0.4f, 0.9f), Size = new(8, 26), Speed = new(80, 420), Drag = 3 };

    private readonly Picture _closed;
    private readonly Picture _open;
    private readonly Particles _vfx;
    private Tween? _pulse;

    public WrappedBox(float size)
    {
        Width = Height = size;
        PressedScale = 1;
        IsDefault = true;
        Active = Interactable = false;
        Children =
        [
            _open = new Picture { Width = Length.Fill, Height = Length.Fill, Scale = Vector2.Zero },
            _vfx = new Particles(Sparks) { Width = size / 3, Height = size / 3, Anchor = Anchor.Center },
            _closed = new Picture { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    public void SetPictures(string closed, string open) => (_closed.SpriteId, _open.SpriteId) = (closed, open);

    /// <summary>Flies from the start to its own position, then pulses until it is tapped.</summary>
    /// <param name="start">On the canvas.</param>
    public async Task<bool> Arrive(Vector2 start)
    {
        Active = true;
        LayoutNow();
        Position = FromCanvas(start) - (Size / 2);
        Scale = new(FarScale);
        _ = this.MoveTo(Vector2.Zero, ArrivalSeconds);
        if (!await this.ScaleTo(RestScale, ArrivalSeconds))
            return false;

        _pulse = this.ScaleTo(1, PulseSeconds).Repeat(thereAndBack: true);
        Interactable = true;
        return true;
    }

    /// <summary>Swells, bursts and changes to the open picture.</summary>
    /// <param name="burst">Called at the moment of the burst.</param>
    public Tween Open(Action burst)
    {
        Interactable = false;
        _pulse?.Stop();
        return this.Sequence()
            .Then(this.ScaleTo(1.4f, 0.1))
            .Then(this.ScaleTo(new Vector2(2, 1.08f), 0.06))
            .Do(() =>
            {
                _vfx.Play();
                burst();
            })
            .Then(this.ScaleTo(new Vector2(1, 1.3f), 0.12))
            .Then(_closed.ScaleTo(0, 0.1))
            .With(_open.ScaleTo(1, 0.3).Ease(Easing.OutBack))
            .With(this.ScaleTo(1, 0.1))
            .Play();
    }
}
