namespace Kestrune.Views.Popups;

/// <summary>Explains the juice bar while it is locked. Both buttons close it.</summary>
public sealed class InfoJuiceViewPopup() : JuiceNoticeViewPopup("loc_header_juice_bar", "loc_juice_info_button")
{
    public override void InitCards(ProfileData left, ProfileData right)
    {
        base.InitCards(left, right);
        Text = WithNames("loc_juice_info_text", left, right);
    }

    /// <summary>The player has met the other of the two.</summary>
    public void AskFor(ProfileData partner) => Text = Localization.Get("loc_juice_info_one", Localization.Get(partner.ProfileName));

    protected override void OnContinue() => Close();
}
