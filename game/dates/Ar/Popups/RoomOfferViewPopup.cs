namespace Kestrune.Views.Popups;

/// <summary>The base of the popups that sell a room date or its cooldown for gifts. Shows the character, their online status and the price.</summary>
public abstract class RoomOfferViewPopup : AnimatedPopupView
{
    private const float AvatarSize = 132;
    private const float AvatarOverhang = 40;

    private readonly Picture _avatar;
    private readonly OnlineDot _status;

    public event Action? CloseButtonTapEvent;

    public event Action? PurchaseButtonTapEvent;

    protected RoomOfferViewPopup(string buttonKey)
    {
        // It can open over the gift gallery.
        hidePreviosWindow = false;
        var cross = RoundButton.CrossOverPicture();
        Paper = new RoomPaper(pictureHeight: 156, AvatarOverhang);
        Paper.Scene.Add(new Box
        {
            Width = AvatarSize, Height = AvatarSize, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -AvatarOverhang),
            Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
            Children =
            [
                _avatar = new Picture { Width = Length.Fill, Height = Length.Fill, Margin = 5, Fit = Fit.Cover, Corners = Corners.Round },
                _status = new OnlineDot(28, ring: 4) { Anchor = new(new Vector2(0.86f), new Vector2(0.5f)) },
            ],
        });
        Paper.Add(cross);
        PurchaseButton = AddButton(new VioletButton { Text = Localization.Get(buttonKey) });
        Children = [new PopupVeil(), Paper];

        cross.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    protected RoomPaper Paper { get; }

    protected GameButton PurchaseButton { get; }

    public void SetCharacter(ProfileData profile, bool isOnline)
    {
        var name = Localization.Get(profile.ProfileName);
        SetTitle(isOnline ? name : Localization.Get("loc_offline_notification_window_title", name));
        SetStatus(isOnline);
        SetAvatarSprite(profile.ChatPic);
    }

    public void SetAvatarSprite(string spriteId) => _avatar.SpriteId = spriteId;

    public void SetTitle(string title) => Paper.Title = title;

    public void SetStatus(bool isOnline) => _status.IsOnline = isOnline;

    public void SetPrice(int gifts) => PurchaseButton.Price = $"{RichText.Sprite(nameof(Currency.Gifts))} {gifts}";

    /// <summary>Adds a button that accepts the offer.</summary>
    protected GameButton AddButton(GameButton button)
    {
        button.ClickEvent += () => PurchaseButtonTapEvent?.Invoke();

        // The popup can open by itself while the player is tapping answers.
        button.Interactable = false;
        PopupShowAnimationFinished += () => button.Interactable = true;
        return Paper.AddButton(button);
    }
}
