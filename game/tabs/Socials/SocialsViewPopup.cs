namespace Kestrune.Views.Popups;

/// <summary>Where else the game can be met.</summary>
public sealed class SocialsViewPopup : AnimatedPopupView
{
    public event Action? TiktokTapEvent;

    public event Action? InstagramTapEvent;

    public event Action? FacebookTapEvent;

    public SocialsViewPopup()
    {
        RoundButton closeButton;
        FacePaper paper;
        MenuRow tiktok, instagram, facebook;
        Children =
        [
            new PopupVeil(),
            paper = new FacePaper
            {
                Mood = "wink",
                Title = Localization.Get("loc_socials_title"),
                Text = Localization.Get("loc_socials_text"),
                Actions =
                [
                    new MenuCard
                    {
                        Color = Colors.Cream, Shadow = null, Margin = new(0, 8, 0, 0),
                        Rows =
                        [
                            tiktok = new MenuRow(Icons.Film) { Text = Localization.Get("loc_socials_clips") },
                            instagram = new MenuRow(Icons.Camera) { Text = Localization.Get("loc_socials_pictures") },
                            facebook = new MenuRow(Icons.People) { Text = Localization.Get("loc_socials_friends") },
                        ],
                    },
                ],
            },
        ];
        paper.Add(closeButton = RoundButton.Cross());

        tiktok.ClickEvent += () => TiktokTapEvent?.Invoke();
        instagram.ClickEvent += () => InstagramTapEvent?.Invoke();
        facebook.ClickEvent += () => FacebookTapEvent?.Invoke();
        closeButton.ClickEvent += Close;
    }
}
