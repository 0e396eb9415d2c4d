/*
 * The base class builds the complete popup: a veil and a paper with a title, a face, a sign, a
 * confirm button and a cross. Each derived view hands its constants to that constructor and only
 * sets the paper's text in InitPopup, which its controller calls from Prepare.
 */
namespace Kestrune.Views.Popups;

/// <summary>A league notice, presented by the host character. Both buttons close it.</summary>
public abstract class LeagueNoticeViewPopup : AnimatedPopupView
{
    protected LeagueNoticeViewPopup(string titleKey, string mood, string sign)
    {
        // Nothing else depends on a notice being answered, so a back press may dismiss it too.
        EscapeOnBackPressed = true;
        var confirmButton = new RoseButton { Text = Localization.Get("loc_league_ok"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var closeButton = RoundButton.Cross();
        // Paper is assigned inside this expression, so it exists when the cross is added below and
        // when a derived InitPopup sets its text.
        Children = [new PopupVeil(), Paper = new FacePaper { Title = Localization.Get(titleKey), Mood = mood, Sign = sign, Actions = [confirmButton] }];
        Paper.Add(closeButton);
        confirmButton.ClickEvent += Close;
        closeButton.ClickEvent += Close;
    }

    protected FacePaper Paper { get; }
}

public sealed class DescriptionLeagueViewPopup() : LeagueNoticeViewPopup("loc_league_about_title", "smile", Icons.Trophy)
{
    /// <summary>
    /// The places fill the text's placeholders in this order. Both are integers, so swapping them
    /// would compile and tell the player the wrong rule.
    /// </summary>
    public void InitPopup(int lastPromotedPlace, int firstDemotedPlace) => Paper.Text = Localization.Get("loc_league_about_text", lastPromotedPlace, firstDemotedPlace);
}

public sealed class DescriptionPointsLeagueViewPopup() : LeagueNoticeViewPopup("loc_league_points_title", "smile", Icons.Star)
{
    public void InitPopup() => Paper.Text = Localization.Get("loc_league_points_text");
}

public sealed class DidNotReachLevelLeagueViewPopup() : LeagueNoticeViewPopup("loc_league_level_title", "shy", Icons.Lock)
{
    public void InitPopup(int openingLevel) => Paper.Text = Localization.Get("loc_league_level_text", openingLevel);
}

public sealed class WaitNextLeagueViewPopup() : LeagueNoticeViewPopup("loc_league_wait_title", "smile", Icons.Clock)
{
    public void InitPopup() => Paper.Text = Localization.Get("loc_league_wait_text");
}
