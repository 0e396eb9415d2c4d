/*
 * Draws a character's face from a picture that FacePictures supplies for the sprite, the look and
 * the pixel density. SetSprite and Look are the inputs, and both work out the mark for matched
 * characters anew. Prepare asks for the streaked picture ahead of a spin, so that it need not be
 * rendered while the strip runs.
 */
namespace Kestrune.Views;

/// <summary>One place on the strip: a character's face, or nothing.</summary>
public sealed class VorrinCharView : Container
{
    private const float MarkSize = 38;

    private readonly Box _metMark;
    private FaceLook _look;
    private bool _isMet;

    public VorrinCharView()
    {
        Width = FacePictures.Diameter;
        Height = FacePictures.Diameter;
        Children =
        [
            _metMark = new Box
            {
                Width = MarkSize, Height = MarkSize, Anchor = Anchor.BottomRight, Color = Colors.Paper, Corners = Corners.Round, CacheAsPicture = true, Active = false,
                Children = [new Icon(Icons.Chat) { Width = 22, Height = 22, Color = Colors.Rose, Anchor = Anchor.Center }],
            },
        ];
    }

    public Sprite? Sprite { get; private set; }

    internal FaceLook Look
    {
        get => _look;
        set
        {
            ChangeLook(ref _look, value);
            ShowMark();
        }
    }

    protected override Edges Bleed => new(FacePictures.Reach);

    /// <summary>
    /// Off the stage the density counts as 1, so Prepare serves the later drawing only if it runs
    /// on the stage.
    /// </summary>
    private float PixelsPerUnit => Stage?.PixelsPerUnit ?? 1;

    /// <param name="sprite">Null leaves the place empty.</param>
    /// <param name="isMet">Marks a character who is matched already.</param>
    public void SetSprite(Sprite? sprite, bool isMet = false)
    {
        (Sprite, _isMet) = (sprite, isMet);
        ShowMark();
        Redraw();
    }

    /// <summary>Pre-renders the blurred picture that a spin needs.</summary>
    internal void Prepare()
    {
        if (Sprite is not null)
            FacePictures.Find(Sprite, FaceLook.Streaked, PixelsPerUnit);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Sprite is null)
            return;

        // The picture has a border of Reach units around the face, so it starts that far up and
        // left, measured in pixels.
        var reach = -FacePictures.Reach * PixelsPerUnit;
        canvas.DrawFinished(FacePictures.Find(Sprite, _look, PixelsPerUnit), reach, reach, PixelsPerUnit);
    }

    /// <summary>
    /// Depends on three values, so it must run after a change to any of them. An empty place shows
    /// no mark even if isMet was passed as true.
    /// </summary>
    private void ShowMark() => _metMark.Active = _isMet && Sprite is not null && _look == FaceLook.Clear;
}
