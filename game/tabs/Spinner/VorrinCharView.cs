namespace Kestrune.Views;

/// <summary>One place on the strip: somebody's face, or nothing.</summary>
public sealed class VorrinCharView : Node
{
    private FaceLook _look;

    public VorrinCharView()
    {
        Width = FacePictures.Diameter;
        Height = FacePictures.Diameter;
    }

    public Sprite? Sprite { get; private set; }

    internal FaceLook Look
    {
        get => _look;
        set => ChangeLook(ref _look, value);
    }

    protected override Edges Bleed => new(FacePictures.Reach);

    private float PixelsPerUnit => Stage?.PixelsPerUnit ?? 1;

    public void SetSprite(Sprite? sprite)
    {
        if (Sprite == sprite)
            return;

        Sprite = sprite;
        Redraw();
    }

    /// <summary>Makes the picture that it will need in the middle of a spin.</summary>
    internal void Prepare()
    {
        if (Sprite is not null)
            FacePictures.Find(Sprite, FaceLook.Streaked, PixelsPerUnit);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Sprite is null)
            return;

        var reach = -FacePictures.Reach * PixelsPerUnit;
        canvas.DrawFinished(FacePictures.Find(Sprite, _look, PixelsPerUnit), reach, reach, PixelsPerUnit);
    }
}
