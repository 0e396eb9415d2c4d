namespace Kestrune.Views;

/// <summary>A gallery photo on its placeholder, with a loading indicator.</summary>
public sealed class PhotoImage : Container
{
    public PhotoImage(float corner, float focusY = 0.3f)
    {
        Width = Height = Length.Fill;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = corner },
            Image = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, focusY), Corners = corner },
            Loader = new BeatingHeart { Width = 28, Height = 28, Anchor = Anchor.Center, Active = false },
        ];
    }

    public Image Image { get; }

    public Node Loader { get; }

    // A controller keeps its last view, which must not keep a full-size picture in memory.
    protected override void OnDispose()
    {
        Image.Sprite = null;
        base.OnDispose();
    }
}
