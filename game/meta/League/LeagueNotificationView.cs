/*
 * Builds a card of fixed height with an icon and at most two lines of text, both left blank until
 * InitNotification fills them from an overtake signal.
 */
namespace Kestrune.Views;

/// <summary>Drops from the top of the screen when the player has been overtaken in the league.</summary>
public sealed class LeagueNotificationView : Card
{
    private readonly Image _leagueIcon;
    private readonly Label _notificationText;

    public LeagueNotificationView()
    {
        Width = Length.Fill;
        Height = 72;
        Shadow = Shadows.Floating;
        Children =
        [
            new Row
            {
                Width = Length.Fill, Height = Length.Fill, Padding = new(12, 8, 16, 8), Spacing = 12, Align = Align.Center,
                Children =
                [
                    _leagueIcon = new Image { Width = 52, Height = 52 },
                    _notificationText = new Label { Style = TextStyle.Small with { Weight = 800 }, Width = Length.Fill, MaxLines = 2 },
                ],
            },
        ];
    }

    /// <summary>
    /// The signal carries a localization key, not finished text. A null key is replaced by an empty
    /// one before the lookup.
    /// </summary>
    public void InitNotification(OverTakeLeagueSingal signal)
    {
        _leagueIcon.Sprite = signal.LeagueIcon;
        _notificationText.Text = Localization.Get(signal.NotifiationText ?? "");
    }
}
