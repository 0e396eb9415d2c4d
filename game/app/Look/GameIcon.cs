namespace Kestrune;

/// <summary>The window icon: the logo's heart. <c>Kestrune.ico</c> is the same picture, for the program file on Windows.</summary>
internal static class GameIcon
{
    private const int Side = 128;
    private const float HeartSide = 84;

    /// <summary>Can be called before the game has started: the window needs its icon while the start waits for a save that another program holds.</summary>
    public static SKImage Draw(string contentFolder)
    {
        GameLook.Load(contentFolder);
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        using var rose = Gradients.RoseButton.CreateShader(new(Side));
        using var paint = new SKPaint { IsAntialias = true, Shader = rose };
        surface.Canvas.DrawRoundRect(0, 0, Side, Side, Side * 0.22f, Side * 0.22f, paint);

        if (Icons.Find(Icons.Heart) is { } heart)
        {
            using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
            surface.Canvas.Translate((Side - HeartSide) / 2, (Side - HeartSide) / 2);
            surface.Canvas.Scale(HeartSide / VectorIcon.PathSize);
            surface.Canvas.DrawPath(heart, white);
        }

        return surface.Snapshot();
    }
}
