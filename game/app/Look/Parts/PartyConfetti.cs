/*
 * Scatters hearts and dots over a grid of cells and moves them with two shares from 0 to 1, one
 * for the flight and one for the fall. Burst creates the pieces and starts the flight, and Fall
 * later moves the same pieces down. Both tweens go through Show, which stores the shares and asks
 * for a redraw; Draw computes each place from them.
 */
namespace Kestrune;

/// <summary>Confetti that bursts from a point and then hangs still, without further redraws.</summary>
public sealed class PartyConfetti : Node
{
    private const int Columns = 4;
    private const int Rows = 7;
    private const float LeastSize = 6;
    private const float MostSize = 18;
    /// <summary>
    /// Pieces grow to full size in this first share of the flight: at 0.1 flown they have half
    /// their size.
    /// </summary>
    private const float OpeningShare = 0.2f;

    private static readonly SKColor[] PieceColors = [SKColors.White, new(0xFF, 0x8F, 0xA8), new(0xFF, 0xCF, 0x5E), new(0xA8, 0x8B, 0xF0)];

    private readonly List<Piece> _pieces = [];
    private float _flown;
    private float _fallen;

    public PartyConfetti()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
    }

    /// <summary>An area that pieces avoid, to keep text readable.</summary>
    public SKRect KeepsFree { get; set; }

    /// <summary>
    /// Needs a laid-out node, because the targets are spread over its current size.
    /// </summary>
    public Tween Burst(Vector2 from, double seconds, Random random)
    {
        _pieces.Clear();
        _fallen = 0;
        var cell = Size / new Vector2(Columns, Rows);
        for (var i = 0; i < Columns * Rows; i++)
        {
            // One random spot per cell keeps the spread even: i = 6 lands in column 2, row 1.
            var place = cell * new Vector2((i % Columns) + random.NextSingle(), (i / Columns) + random.NextSingle());
            // Only the target is tested, so a piece may still cross the free area in flight. Two
            // in three are hearts.
            if (!KeepsFree.Contains(place.X, place.Y))
                _pieces.Add(new(from, place, random.Next(3) < 2, PieceColors[random.Next(PieceColors.Length)], LeastSize + ((MostSize - LeastSize) * random.NextSingle()), random.Next(-25, 25)));
        }

        return this.ValueTo(static () => 0, 1, value => Show(value, _fallen), seconds).Ease(Easing.OutQuint);
    }

    /// <summary>Drops the pieces off the screen.</summary>
    public Tween Fall(double seconds) => this.ValueTo(static () => 0, 1, value => Show(_flown, value), seconds).Ease(Easing.InQuad);

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var piece in _pieces)
            Draw(canvas, piece, paint);
    }

    private void Show(float flown, float fallen)
    {
        (_flown, _fallen) = (flown, fallen);
        Redraw();
    }

    private void Draw(SKCanvas canvas, Piece piece, SKPaint paint)
    {
        // Larger pieces fall faster, for parallax.
        var place = Vector2.Lerp(piece.From, piece.To, _flown) + new Vector2(0, _fallen * Size.Y * (0.7f + (piece.Size / MostSize)));
        // The smallest pieces fall 0.7 + 6/18, about 1.03 heights, which clears the screen even
        // from the top edge.
        var size = piece.Size * Math.Min(1, _flown / OpeningShare);
        paint.Color = piece.Color;
        if (!piece.IsHeart)
        {
            canvas.DrawCircle(place.X, place.Y, size / 4, paint);
            return;
        }

        canvas.Save();
        canvas.Translate(place.X, place.Y);
        // A turn of 20 starts at 80 degrees, rests at 20 and is back at 80 after the fall.
        canvas.RotateDegrees(piece.Turn * (4 - (3 * _flown) + (_fallen * 3)));
        canvas.Scale(size / VectorIcon.PathSize);
        canvas.Translate(-VectorIcon.PathSize / 2, -VectorIcon.PathSize / 2);
        canvas.DrawPath(Icons.Find(Icons.Heart), paint);
        canvas.Restore();
    }

    private sealed record Piece(Vector2 From, Vector2 To, bool IsHeart, SKColor Color, float Size, float Turn);
}
