/*
 * Writes its text along with the cards, because the text needs both names.
 */
namespace Kestrune.Views.Popups;

/// <summary>Announces that the juice bar has opened.</summary>
public sealed class UnlockJuiceViewPopup() : JuiceNoticeViewPopup("loc_juice_unlock_title", "loc_juice_unlock_button")
{
    public override void InitCards(ProfileData left, ProfileData right)
    {
        base.InitCards(left, right);
        Text = WithNames("loc_juice_unlock_text", left, right);
    }
}
