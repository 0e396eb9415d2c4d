/*
 * Shows one preset as a round picture and reports its id when tapped. A tap does not select it:
 * the owner decides and sets IsSelected, which only switches the ring on or off.
 */
namespace Kestrune.Views;

/// <summary>One preset avatar of the grid.</summary>
public sealed class PhotoGalleryAvatarView : Button
{
    private static readonly Border Highlight = new(Colors.Rose, 3);

    private readonly Picture _picture;
    private readonly Box _selectedStateImage;

    /// <summary>Raised with the preset's id.</summary>
    public event Action<string>? AvatarButtonTapEvent;

    public PhotoGalleryAvatarView(string spriteId)
    {
        SpriteId = spriteId;
        Name = spriteId;
        Height = Length.Fill;
        Width = Length.Fill;
        // The margin of 5 leaves room for the ring, which is 3 wide and lies on a box of the full
        // size.
        Children =
        [
            _picture = new Picture { SpriteId = spriteId, Width = Length.Fill, Height = Length.Fill, Margin = new(5), Fit = Fit.Cover, Corners = Corners.Round },
            _selectedStateImage = new Box { Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Border = Highlight, Active = false },
        ];
        ClickEvent += () => AvatarButtonTapEvent?.Invoke(SpriteId);
    }

    public string SpriteId { get; }

    /// <summary>Null until it has been loaded.</summary>
    public Sprite? Sprite => _picture.Sprite;

    public bool IsSelected
    {
        get;
        set
        {
            // The ring starts inactive like this value, so both agree before the first assignment.
            field = value;
            UpdateSelectedState();
        }
    }

    private void UpdateSelectedState() => _selectedStateImage.Active = IsSelected;
}
