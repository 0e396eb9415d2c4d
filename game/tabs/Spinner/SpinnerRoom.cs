namespace Kestrune.Views;

/// <summary>
/// The room around the spinner. It repeats sideways: the picture alternates with its mirror image.
/// Both are pre-rendered at the window's resolution, so that scrolling only copies pixels.
/// </summary>
internal sealed class SpinnerRoom : Node
{
    /// <summary>The blur radius, in the picture's pixels.</summary>
    private const float Softness = 3.5f;

    /// <summary>Pixels cut from each edge: the picture's border is lighter and would show as a seam.</summary>
    private const int Trim = 8;

    /// <summary>A light band behind the faces, for contrast.</summary>
    private const float LightTop = 95;
    private const float LightHeight = 102;

    private static readonly Gradient Light = Gradient.Linear(180,
        (0, SKColors.White.WithAlpha(0)), (0.14f, SKColors.White.WithAlpha(0x9C)), (0.5f, SKColors.White.WithAlpha(0xA8)), (1, SKColors.White.WithAlpha(0)));

    private Prerendered? _rooms;
    private float _pixelsPerUnit;

    public SpinnerRoom()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    /// <summary>A result of <see cref="Soften"/>.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            ForgetRooms();
            Redraw();
        }
    }

    /// <summary>How far it has moved to the left, in widths of the two rooms together.</summary>
    public float Way
    {
        get;
        set => ChangeLook(ref field, value);
    }

    protected override SKRect OpaqueArea => Sprite is null ? SKRect.Empty : SKRect.Create(Size.X, Size.Y);

    /// <summary>Trims and blurs the room's picture on a worker thread. For a lazily decoded picture the blur is lazy too.</summary>
    public static Task<Sprite> Soften(Sprite room)
    {
        var trimmed = room with { Area = SKRectI.Inflate(room.Area, -Trim, -Trim) };
        return room.Picture.IsLazyGenerated ? Task.FromResult(trimmed.Blurred(Softness)) : Task.Run(() => trimmed.Blurred(Softness));
    }

    protected override void OnResize() => ForgetRooms();

    protected override void OnDispose()
    {
        ForgetRooms();
        base.OnDispose();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Sprite is null || Stage is null)
            return;

        if (_rooms is null || _pixelsPerUnit != Stage.PixelsPerUnit)
            _rooms = PaintRooms(Sprite, _pixelsPerUnit = Stage.PixelsPerUnit);

        // At rest the middle of the picture stands in the middle of the screen.
        var start = (_rooms.Width / 4f) - (Size.X * _pixelsPerUnit / 2) + (Way * _rooms.Width);
        var x = -MathF.Round(start - (MathF.Floor(start / _rooms.Width) * _rooms.Width));

        canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        for (; x < Size.X * _pixelsPerUnit; x += _rooms.Width)
            canvas.DrawFinished(_rooms, x, 0, _pixelsPerUnit, paint);
    }

    private Prerendered PaintRooms(Sprite sprite, float pixelsPerUnit)
    {
        // Wide enough for the screen, whatever its shape.
        var height = Math.Max(Size.Y, Size.X * sprite.Size.Y / sprite.Size.X) * pixelsPerUnit;
        var width = (int)MathF.Ceiling(height * sprite.Size.X / sprite.Size.Y);
        return new(width * 2, (int)MathF.Ceiling(height), canvas => PaintRooms(canvas, sprite, width, height, pixelsPerUnit), isOpaque: true);
    }

    private static void PaintRooms(SKCanvas canvas, Sprite sprite, int width, float height, float pixelsPerUnit)
    {
        var smooth = new SKSamplingOptions(SKCubicResampler.Mitchell);
        canvas.DrawImage(sprite.Picture, sprite.Area, SKRect.Create(width, height), smooth);
        canvas.Save();
        canvas.Scale(-1, 1, width, 0);
        canvas.DrawImage(sprite.Picture, sprite.Area, SKRect.Create(width, height), smooth);
        canvas.Restore();

        canvas.Scale(pixelsPerUnit);
        canvas.Translate(0, LightTop);
        using var shader = Light.CreateShader(new(width * 2, LightHeight));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, width * 2 / pixelsPerUnit, LightHeight, paint);
    }

    private void ForgetRooms()
    {
        _rooms?.Dispose();
        _rooms = null;
    }
}
