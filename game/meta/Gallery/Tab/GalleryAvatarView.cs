/*
 * Shows a character's portrait with a ticket pill, or a silhouette with a lock when the slot has
 * no profile. Init sets all of that except the picture, which the caller loads and hands to
 * SetSprite later. A tap raises AvatarTapEvent with the stored Profile; a locked slot is disabled,
 * so that the event has a profile to carry. The same slot can be filled again with another
 * profile.
 */
namespace Kestrune.Views;

/// <summary>One slot of the Gallery page: a portrait with the character's tickets, or a locked silhouette.</summary>
public sealed class GalleryAvatarView : Button
{
    private static readonly SKColor Silhouette = new(0xDC, 0xBC, 0xCB);

    private readonly Image _avatarImage;
    private readonly Container _lockedImageNode;
    private readonly TicketsPill _ticketView;

    public event Action<ProfileData>? AvatarTapEvent;

    public GalleryAvatarView()
    {
        Width = Length.Fill;
        Height = 196;
        PressedScale = 0.97f;
        CacheAsPicture = true;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner, Color = Colors.Empty },
            _avatarImage = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.25f), Corners = Sizes.CardCorner },
            _lockedImageNode = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    new Box { Width = 80, Height = 80, Corners = Corners.Round, Color = Silhouette, Anchor = Anchor.Top, Margin = new(0, 36, 0, 0) },
                    new Box { Width = 136, Height = 70, Corners = new(68, 68, 0, 0), Color = Silhouette, Anchor = Anchor.Bottom },
                    new Box
                    {
                        Width = 48, Height = 48, Corners = Corners.Round, Color = Colors.Paper, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 14),
                        Children = [new Icon(Icons.Lock) { Color = Colors.TabIcon, Anchor = Anchor.Center }],
                    },
                ],
            },
            _ticketView = new TicketsPill { Anchor = Anchor.BottomLeft, Margin = 8 },
        ];
        ClickEvent += OnAvatarTapEvent;
    }

    /// <summary>Null for a locked slot.</summary>
    public ProfileData? Profile { get; private set; }

    /// <param name="profile">Null for a locked slot.</param>
    public void Init(ProfileData? profile)
    {
        // Must run before Profile is overwritten. A different character drops the old portrait, so
        // the slot does not show the wrong face while the new one loads; the same character keeps
        // it, so a refill after a change of tickets does not blank the picture.
        if (profile?.BundleId != Profile?.BundleId)
            SetSprite(null);
        Profile = profile;
        Name = profile is null ? "" : Localization.Get(profile.ProfileName);
        Enabled = profile is not null;
        _lockedImageNode.Active = profile is null;
        // For a locked slot this compares null with 0, which is false, so the pill is hidden there
        // as well as at zero tickets.
        _ticketView.Active = profile?.TicketsCount > 0;
        if (profile is not null)
            (_ticketView.BookId, _ticketView.Count) = (profile.BundleId, profile.TicketsCount);
    }

    public void SetSprite(Sprite? sprite) => _avatarImage.Sprite = sprite;

    // The silhouette is the disabled look.
    protected override void OnEnabledChanged(bool enabled)
    {
    }

    private void OnAvatarTapEvent() => AvatarTapEvent?.Invoke(Profile!);
}
