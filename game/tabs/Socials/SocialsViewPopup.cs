/*
 * Offers up to three network rows and a closing cross on a sheet of paper. The rows only raise
 * events, and the subscriber decides what to open; the cross closes the popup directly. ShowLinks
 * picks the rows to show and is meant to be called before the player sees the popup.
 */
namespace Kestrune.Views.Popups;

/// <summary>Links to the game's pages on social networks.</summary>
public sealed class SocialsViewPopup : AnimatedPopupView
{
    private readonly MenuRow _tiktok;
    private readonly MenuRow _instagram;
    private readonly MenuRow _facebook;

    public event Action? TiktokTapEvent;

    public event Action? InstagramTapEvent;

    public event Action? FacebookTapEvent;

    public SocialsViewPopup()
    {
        RoundButton closeButton;
        FacePaper paper;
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
                            _tiktok = new MenuRow(Icons.Film) { Text = Localization.Get("loc_socials_clips") },
                            _instagram = new MenuRow(Icons.Camera) { Text = Localization.Get("loc_socials_pictures") },
                            _facebook = new MenuRow(Icons.People) { Text = Localization.Get("loc_socials_friends") },
                        ],
                    },
                ],
            },
        ];
        // The cross is added to the paper itself and not to its Actions, which is why the paper
        // needs a variable.
        paper.Add(closeButton = RoundButton.Cross());

        _tiktok.ClickEvent += OnTiktokTapEvent;
        _instagram.ClickEvent += OnInstagramTapEvent;
        _facebook.ClickEvent += OnFacebookTapEvent;
        // Connected to Close without an event, so the popup can be closed even if nobody
        // subscribes.
        closeButton.ClickEvent += Close;
    }

    /// <summary>
    /// Each flag governs its own row: (true, false, false) leaves only the clips row.
    /// </summary>
    public void ShowLinks(bool clips, bool pictures, bool friends) => (_tiktok.Active, _instagram.Active, _facebook.Active) = (clips, pictures, friends);

    private void OnTiktokTapEvent() => TiktokTapEvent?.Invoke();

    private void OnInstagramTapEvent() => InstagramTapEvent?.Invoke();

    private void OnFacebookTapEvent() => FacebookTapEvent?.Invoke();
}
