namespace Kestrune.Views;

/// <summary>One of the faces that are there to choose.</summary>
public sealed class PhotoGalleryAvatarView : Button
{
    private static readonly Border Highlight = new(Colors.Rose, 3);

    private readonly Picture _picture;
    private readonly Box _selectedStateImage;

    public PhotoGalleryAvatarView(string spriteId)
    {
        SpriteId = spriteId;
        Name = spriteId;
        Height = Length.Fill;
        Width = Length.Fill;
        Children =
        [
            _picture = new Picture { SpriteId = spriteId, Width = Length.Fill, Height = Length.Fill, Margin = new(5), Fit = Fit.Cover, Corners = Corners.Round },
            _selectedStateImage = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Border = Highlight, Active = false },
        ];
    }

    public string SpriteId { get; }

    /// <summary>None until it has been loaded.</summary>
    public Sprite? Sprite => _picture.Sprite;

    public bool IsSelected
    {
        set => _selectedStateImage.Active = value;
    }
}
