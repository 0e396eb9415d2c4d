namespace Kestrune.Engine;

/// <summary>Small things that fly about: hearts after a like, confetti over a prize. They are born anywhere on the node's area and leave it freely.</summary>
public class Particles : Node
{
    private const float FadeIn = 0.1f;
    private const float FadeOut = 0.6f;

    private readonly ParticleStyle _style;
    private readonly List<Piece> _pieces = [];

    // Nobody's game depends on how confetti falls, so it does not use up the game's own random numbers.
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

    /// <summary>Pieces are still born or in the air.</summary>
    public bool Playing { get; private set; }

    protected override Edges Bleed => _reach;

    /// <summary>From its start; what is in the air vanishes.</summary>
    public void Play()
    {
        _pieces.Clear();
        _played = 0;
        _due = _style.Burst;
        Playing = Updating = true;
    }

    /// <summary>No new ones; those in the air end by themselves.</summary>
    public void Stop() => _played = double.PositiveInfinity;

    /// <summary>Also those in the air are gone.</summary>
    public void Clear()
    {
        Redraw();
        _pieces.Clear();
        Playing = Updating = false;
    }

    protected override void OnUpdate(float seconds)
    {
        // In its first frame the layout has not yet said how large the area is.
        if (!_placed)
        {
            _placed = true;
            return;
        }

        Redraw();
        if (_played <= (_style.Seconds ?? double.MaxValue))
            Bear(seconds);

        for (var i = _pieces.Count - 1; i >= 0; i--)
        {
            if (!Move(_pieces[i], seconds))
                _pieces.RemoveAt(i);
        }

        if (_pieces.Count == 0 && _played > (_style.Seconds ?? double.MaxValue))
            Playing = Updating = false;
        Measure();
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

    private void Bear(float seconds)
    {
        // A burst comes whole with the first update, however short that is.
        _played += seconds;
        _due += _style.Rate * seconds;
        for (; _due >= 1; _due--)
        {
            var (sin, cos) = MathF.SinCos(_style.Angle.Pick(_random) * MathF.PI / 180);
            _pieces.Add(new()
            {
                Sprite = _style.Sprites.Count > 0 ? _style.Sprites[_random.Next(_style.Sprites.Count)] : ParticleShapes.Find(_style.Shape),
                Color = _style.Colors[_random.Next(_style.Colors.Count)],
                Life = _style.Life.Pick(_random),
                Size = _style.Size.Pick(_random),
                Spin = _style.Spin.Pick(_random),

                // As if it had turned for half a second: paper lies any way, hearts stay upright.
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

    private void Measure()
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
