namespace Kestrune.Views;

/// <summary>The round table that turns under the flacon, seen from the front.</summary>
internal sealed class SpinnerTable : Container
{
    public const float Diameter = 330;

    /// <summary>The height of the ellipse relative to its width.</summary>
    private const float Slant = 0.34f;

    private readonly TurningDisc _top;

    public SpinnerTable()
    {
        Width = Diameter;
        Height = Diameter * Slant;
        Children =
        [
            new Side { Width = Length.Fill, Height = Length.Fill, CacheAsPicture = true },
            _top = new TurningDisc { Width = Length.Fill, Height = Length.Fill },
        ];
    }

    public Sprite? Top
    {
        set => _top.Sprite = value;
    }

    /// <summary>In degrees.</summary>
    public float Turn
    {
        get => _top.Turn;
        set => _top.Turn = value;
    }

    /// <summary>The rim below the top, and the shadow on the floor.</summary>
    private sealed class Side : Node
    {
        private const float Thickness = 17;
        private const float ShadowBlur = 14;

        private static readonly Gradient Wood = Gradient.Linear(90, (0, new(0x5C, 0x22, 0x20)), (0.45f, new(0x8E, 0x3E, 0x30)), (1, new(0x5C, 0x22, 0x20)));

        protected override Edges Bleed => new(ShadowBlur * 2, 0, ShadowBlur * 2, Thickness + (ShadowBlur * 3));

        protected override void Draw(SKCanvas canvas)
        {
            DrawShadow(canvas);
            using var shader = Wood.CreateShader(Size);
            using var wood = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
            canvas.DrawOval(new SKRect(0, Thickness, Size.X, Size.Y + Thickness), wood);
            canvas.DrawRect(0, Size.Y / 2, Size.X, Thickness, wood);
        }

        /// <summary>Blurred at a low resolution and enlarged, which looks the same and takes a fraction of the time.</summary>
        private void DrawShadow(SKCanvas canvas)
        {
            const float detail = 0.5f;
            const float reach = ShadowBlur * 3;
            using var picture = new Prerendered((int)((Size.X + (reach * 2)) * detail), (int)((Size.Y + (reach * 2)) * detail), small =>
            {
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur);
                using var shadow = new SKPaint { Color = new(0x4A, 0x14, 0x22, 0x66), MaskFilter = blur };
                small.Scale(detail);
                small.DrawOval(SKRect.Create(reach + 6, reach, Size.X - 12, Size.Y), shadow);
            });
            canvas.Save();
            canvas.Translate(-reach, Thickness + 10 - reach);
            canvas.Scale(1 / detail);
            picture.Draw(canvas, 0, 0, SKFilterMode.Linear);
            canvas.Restore();
        }
    }
}
