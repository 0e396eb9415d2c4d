namespace Kestrune.Views;

/// <summary>The base of both galleries' panels: the selected photo, shown large.</summary>
public abstract class PhotoPanelView : Column
{
    /// <summary>The full-screen viewer grows out of this node.</summary>
    public Image MainImage => LargePhoto.Picture.Image;

    protected LargePhotoView LargePhoto { get; } = new();

    public void SetPhoto(Sprite? sprite) => MainImage.Sprite = sprite;

    public void ShowLoader(bool state) => LargePhoto.Picture.Loader.Active = state;
}
