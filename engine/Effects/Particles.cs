namespace Kestrune.Engine;

/// <summary>
/// A particle emitter, such as hearts after a like or confetti over a prize. Particles start anywhere in the node's area and are not clipped to it.
/// </summary>
public class Particles : Node
{
    private const float FadeIn = 0.1f;
    private const float FadeOut = 0.6f;

    private readonly ParticleStyle _style;
    private readonly List<Piece> _pieces = [];

    // A separate generator, so that effects do not disturb the game's seeded random sequence.
    private readonly Random _random = new(1);
    private double _played;
    private float _due;
    private Edges _reach;
    private bool _placed;

    public Particles(ParticleStyle style)
    {
        _style = style;
        TakesTaps = false;
        Updating = false;
    }

    /// <summary>True while emitting or while any particle is alive.</summary>
    public bool Playing { get; private set; }

    protected override Edges Bleed => _reach;

    /// <summary>Restarts the effect and removes existing particles.</summary>
    public void Play()
    {
        _pieces.Clear();
        _played = 0;
        _due = _style.Burst;
        Playing = Updating = true;
    }

    /// <summary>Stops emitting and removes all particles.</summary>
    public void Clear()
    {
        Redraw();
        _pieces.Clear();
        Playing = Updating = false;
    }

    protected override void OnUpdate(float seconds)
    {
        // Skip the first frame: the node has no size until the first layout.
        if (!_placed)
        {
            _placed = true;
            return;
        }

        Redraw();
        if (_played <= (_style.Seconds ?? double.MaxValue))
            Emit(seconds);

        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            if (!Move(_pieces[i], seconds))
                _pieces.RemoveAt(i);
        }

        if (_pieces.Count == 0 && _played > (_style.Seconds ?? double.MaxValue))
            Playing = Updating = false;
        UpdateReach();
        Redraw();
    }

    protected override void Draw(SKCanvas canvas)
    {
        foreach (var group in _pieces.GroupBy(static piece => piece.Sprite.Picture))
        {
            var pieces = group.ToArray();
            var areas = Array.ConvertAll(pieces, static piece => (SKRect)piece.Sprite.Area);
            var places = Array.ConvertAll(pieces, static piece => piece.Place);
            var colors = Array.ConvertAll(pieces, static piece => piece.Shown);
            canvas.DrawAtlas(group.Key, areas, places, colors, SKBlendMode.Modulate, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest), null);
        }
    }

    private void Emit(float seconds)
    {
        // The whole burst is emitted in the first update, however short it is.
        _played += seconds;
        _due += _style.Rate * seconds;
        for (; _due >= 1; _due--)
        {
            var (sin, cos) = MathF.SinCos(_style.Angle.Pick(_random) * MathF.PI / 180);
            _pieces.Add(new()
            {
                Sprite = ParticleShapes.Find(_style.Shape),
                Color = _style.Colors[_random.Next(_style.Colors.Count)],
                Life = _style.Life.Pick(_random),
                Size = _style.Size.Pick(_random),
                Spin = _style.Spin.Pick(_random),

                // Start with half a second of spin: confetti is scattered, hearts stay nearly upright.
                Turn = _style.Spin.Pick(_random) / 2,
                Speed = new Vector2(sin, -cos) * _style.Speed.Pick(_random),
                Position = Size * new Vector2(_random.NextSingle(), _random.NextSingle()),
            });
        }
    }

    private bool Move(Piece piece, float seconds)
    {
        piece.Age += seconds;
        piece.Speed = (piece.Speed * MathF.Exp(-_style.Drag * seconds)) + new Vector2(0, _style.Fall * seconds);
        piece.Position += piece.Speed * seconds;
        piece.Turn += piece.Spin * seconds;
        return piece.Age < piece.Life;
    }

    private void UpdateReach()
    {
        var (min, max) = (Vector2.Zero, Size);
        foreach (var piece in _pieces)
        {
            min = Vector2.Min(min, piece.Position - new Vector2(piece.Size));
            max = Vector2.Max(max, piece.Position + new Vector2(piece.Size));
        }

        _reach = new(-min.X, -min.Y, max.X - Size.X, max.Y - Size.Y);
    }

    private sealed class Piece
    {
        public required Sprite Sprite { get; init; }

        public SKColor Color { get; init; }

        public float Life { get; init; }

        public float Size { get; init; }

        public float Spin { get; init; }

        public float Age { get; set; }

        public float Turn { get; set; }

        public Vector2 Speed { get; set; }

        public Vector2 Position { get; set; }

        public SKRotationScaleMatrix Place
        {
            get
            {
                var area = Sprite.Area;
                var scale = Size / Math.Max(area.Width, area.Height);
                return SKRotationScaleMatrix.Create(scale, Turn * MathF.PI / 180, Position.X, Position.Y, area.Width / 2f, area.Height / 2f);
            }
        }

        public SKColor Shown
        {
            get
            {
                var share = Age / Life;
                var alpha = share < FadeIn ? share / FadeIn : share > FadeOut ? (1 - share) / (1 - FadeOut) : 1;
                return Color.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
            }
        }
    }
}
