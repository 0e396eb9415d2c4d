namespace Kestrune.Views;

/// <summary>Four gift photos in the corners, each with a dotted path to the bonus button in the middle.</summary>
public sealed class GiftBoard : Container
{
    private const double ConnectorSeconds = 0.25;
    private const float ConnectorLength = 46;
    private const float ConnectorCenter = 72;

    /// <summary>From the centre of the board, by <see cref="Photo.Order"/> - 1.</summary>
    private static readonly Vector2[] Slots = [new(-125, -53), new(125, -53), new(-125, 53), new(125, 53)];

    private readonly GiftConnector[] _connectors;
    private readonly GiftsGalleryThumbnailView[] _thumbnails;
    private readonly Label _bonusText;

    public event Action<GiftsGalleryThumbnailView>? ThumbnailTapEvent;

    public GiftBoard()
    {
        (Width, Height) = (Length.Fill, 198);
        _connectors = [.. Slots.Select(static slot => new GiftConnector
        {
            Width = ConnectorLength, Position = Vector2.Normalize(slot) * ConnectorCenter, Rotation = float.RadiansToDegrees(MathF.Atan2(-slot.Y, -slot.X)),
        })];
        _thumbnails = [.. Slots.Select(static slot => new GiftsGalleryThumbnailView { Anchor = Anchor.Center, Position = slot, Active = false })];
        Children =
        [
            .. _connectors,
            .. _thumbnails,
            Bonus = new GiftBonusButton(Slots) { Anchor = Anchor.Center },
            _bonusText = new Label { Width = 140, Height = 34, Style = TextStyle.Tiny.In(Colors.InkSoft), TextAlign = TextAlign.Center, MaxLines = 2, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 6) },
            InfoButton = new RoundButton(Icons.Info) { Name = "Totem info", Width = 34, Height = 34, IconSize = 20, IconColor = Colors.Violet, Anchor = Anchor.Top, Margin = new(0, 8, 0, 0), Active = false },
        ];
        foreach (var thumbnail in _thumbnails)
            thumbnail.ThumbnailTapEvent += tapped => ThumbnailTapEvent?.Invoke(tapped);
    }

    public GiftBonusButton Bonus { get; }

    public RoundButton InfoButton { get; }

    public IEnumerable<GiftsGalleryThumbnailView> Thumbnails => _thumbnails.Where(static thumbnail => thumbnail.Active);

    /// <summary>The line under the bonus button.</summary>
    public string BonusText
    {
        set => _bonusText.Text = value;
    }

    /// <param name="photos">In display order; the book check allows no more than there are slots.</param>
    public void Show(IReadOnlyList<GiftsPhoto> photos, ResourcesManager resourcesManager)
    {
        for (var slot = 0; slot < Slots.Length; slot++)
        {
            var photo = photos.ElementAtOrDefault(slot);
            _thumbnails[slot].Active = _connectors[slot].Active = photo is not null;
            Bonus.ShowChain(slot, photo is { IsPurchased: false });
            if (photo is null)
                continue;

            _connectors[slot].Value = photo.IsPurchased ? 1 : 0;
            _thumbnails[slot].Init(photo, isRight: Slots[slot].X < 0);
            _thumbnails[slot].LoadSprite(resourcesManager);
        }
    }

    /// <summary>The photo's chain breaks, gold runs to the bonus button, and one of its chains breaks too. False if the screen closed meanwhile.</summary>
    public async Task<bool> PlayUnlockPhotoEffect(GiftsPhoto photo)
    {
        var slot = Array.FindIndex(_thumbnails, thumbnail => thumbnail.Photo == photo);
        var cell = _thumbnails[slot];
        cell.Selected = false;
        return cell.Selected = await cell.PlayEffectUnLock()
            && await cell.PlayEffectGoldFrame()
            && await _connectors[slot].ValueTo(1, ConnectorSeconds)
            && await Bonus.BreakChain(slot);
    }
}
