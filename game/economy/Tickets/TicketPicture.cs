/*
 * Draws a ticket whose measures all derive from one height. Draw paints the notched paper and the
 * perforation, while the face and the camera are children. Stub places the notches, the dots and
 * the camera alike, which keeps them aligned.
 */
namespace Kestrune.Views;

/// <summary>A ticket for one character's photos: their face on it, and a camera on its stub.</summary>
public sealed class TicketPicture : Container
{
    /// <summary>
    /// Width divided by height: a height of 30 gives a width of 46.5.
    /// </summary>
    private const float Shape = 1.55f;

    /// <summary>Where the stub begins, as a share of the width.</summary>
    private const float Stub = 0.645f;

    private readonly Picture _face;

    public TicketPicture(float height)
    {
        (Width, Height) = (height * Shape, height);
        // For a height of 100 the face is 82 and the camera 40, and the face is inset by 9 at the
        // left and top.
        var (face, camera) = (height * 0.82f, height * 0.4f);
        var inset = (height - face) / 2;
        Children =
        [
            new Box
            {
                Width = face, Height = face, Margin = new(inset, inset, 0, 0), Color = Colors.Paper, Corners = Corners.Round,
                Children = [_face = new Picture { Width = Length.Fill, Height = Length.Fill, Margin = height * 0.04f, Fit = Fit.Cover, Corners = Corners.Round }],
            },
            new Icon(Icons.Camera) { Width = camera, Height = camera, Color = SKColors.White, Anchor = new(new Vector2((1 + Stub) / 2, 0.5f), new Vector2(0.5f)) },
        ];
    }

    public string BookId
    {
        set => _face.SpriteId = ViewPictures.FaceOf(value);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var (stub, notch, corner) = (Size.X * Stub, Size.Y * 0.11f, Size.Y * 0.18f);
        canvas.Save();
        // Each hole is centred on an edge, so only half of it cuts into the ticket. The clip must
        // be set before the paper is drawn.
        foreach (var y in (ReadOnlySpan<float>)[0, Size.Y])
        {
            using var hole = Corners.Round.Of(new(stub - notch, y - notch, stub + notch, y + notch));
            canvas.ClipRoundRect(hole, SKClipOperation.Difference, antialias: true);
        }

        using var rose = Gradients.RoseButton.CreateShader(Size);
        using var paper = new SKPaint { IsAntialias = true, Shader = rose };
        canvas.DrawRoundRect(0, 0, Size.X, Size.Y, corner, corner, paper);
        canvas.Restore();

        using var perforation = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(0xB0) };
        // The dots sit at 0.245, 0.415, 0.585 and 0.755 of the height, symmetrical about the
        // middle.
        for (var i = 0; i < 4; i++)
            canvas.DrawCircle(stub, Size.Y * (0.245f + (0.17f * i)), Size.Y * 0.028f, perforation);
    }
}
