namespace Kestrune.Views;

/// <summary>The board: four gift photos in the corners, each with a dotted path to the bonus button in the middle.</summary>
public sealed partial class GiftsGalleryView
{
    private const double ConnectorSeconds = 0.25;
    private const float ConnectorLength = 46;
    private const float ConnectorCenter = 72;

    /// <summary>From the centre of the board, by <see cref="Photo.Order"/> - 1.</summary>
    private static readonly Vector2[] Slots = [new(-125, -53), new(125, -53), new(-125, 53), new(125, 53)];

    private readonly Dictionary<string, GiftsGalleryThumbnailView> _thumbnailsDictionary = [];
    private readonly Container _imageGridContent = new() { Width = Length.Fill, Height = Length.Fill };

    private readonly GiftConnector[] _vipConnect = [.. Slots.Select(static slot => new GiftConnector
    {
        Width = ConnectorLength, Position = Vector2.Normalize(slot) * ConnectorCenter, Rotation = float.RadiansToDegrees(MathF.Atan2(-slot.Y, -slot.X)),
    })];

    public GiftsGalleryThumbnailView? SelectedThumbnail { get; private set; }

    /// <summary>Builds the board and selects the first photo.</summary>
    /// <param name="photos">In display order; the book check allows no more than there are slots.</param>
    /// <returns>The thumbnails by photo id.</returns>
    public IReadOnlyDictionary<string, GiftsGalleryThumbnailView> Init(IReadOnlyList<GiftsPhoto> photos, bool isTotem)
    {
        SetButton(isTotem);
        FillSlots(photos);
        if (photos is [var first, ..])
            OnSelectPhotoEvent(first);
        return _thumbnailsDictionary;
    }

    /// <summary>Refills the board from reloaded photos and selects the current one again.</summary>
    /// <returns>The thumbnails by photo id.</returns>
    public IReadOnlyDictionary<string, GiftsGalleryThumbnailView> UpdatePhoto(IReadOnlyList<GiftsPhoto> photos)
    {
        FillSlots(photos);
        if (SelectedThumbnail is not null)
            OnSelectPhotoEvent(SelectedThumbnail.Photo);
        return _thumbnailsDictionary;
    }

    /// <summary>Redraws the selected thumbnail.</summary>
    public void UpdateCurrentPhotoData(GiftsPhoto photo, bool isRight) => SelectedThumbnail?.Init(photo, isRight);

    /// <summary>Disposes the thumbnails.</summary>
    public void HideGallery()
    {
        _imageGridContent.Clear();
        _thumbnailsDictionary.Clear();
        SelectedThumbnail = null;
    }

    /// <summary>The photo's chain breaks, gold runs to the bonus button, and one of its chains breaks too. False if the screen closed meanwhile.</summary>
    public async Task<bool> PlayUnlockPhotoEffect(GiftsPhoto photo)
    {
        var (cell, slot) = (_thumbnailsDictionary[photo.PhotoId], photo.Order - 1);
        LargePhoto.ShowOffered();
        _hintText.Active = cell.Selected = false;
        CurrentLook.Effect.SetChain(CurrentLook.Chains[slot]);
        return cell.Selected = await cell.PlayEffectUnLock()
            && await cell.PlayEffectGoldFrame()
            && await _vipConnect[slot].ValueTo(1, ConnectorSeconds)
            && await CurrentLook.Effect.PlayEffect();
    }

    private Container CreateBoard() => new() { Width = Length.Fill, Height = 198, Children = [.. _vipConnect, _imageGridContent, .. CreateBonus()] };

    private void FillSlots(IReadOnlyList<GiftsPhoto> photos)
    {
        for (var slot = 0; slot < Slots.Length; slot++)
        {
            var photo = photos.ElementAtOrDefault(slot);
            _vipConnect[slot].Active = photo is not null;
            _vipItem.Chains[slot].Active = _totemItem.Chains[slot].Active = photo is { IsPurchased: false };
            if (photo is null)
                continue;

            _vipConnect[slot].Value = photo.IsPurchased ? 1 : 0;
            (_thumbnailsDictionary.GetValueOrDefault(photo.PhotoId) ?? AddThumbnail(photo.PhotoId, slot)).Init(photo, isRight: slot % 2 == 0);
        }
    }

    private GiftsGalleryThumbnailView AddThumbnail(string photoId, int slot)
    {
        var thumbnail = _thumbnailsDictionary[photoId] = new() { Anchor = Anchor.Center, Position = Slots[slot] };
        thumbnail.ThumbnailTapEvent += OnSelectPhotoEvent;
        _imageGridContent.Add(thumbnail);
        return thumbnail;
    }
}
