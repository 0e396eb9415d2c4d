namespace Kestrune.Views.Popups;

/// <summary>The next evening needs a higher level with both partners. It opens over the bar.</summary>
public sealed class LevelRequiredJuiceViewPopup : JuiceNoticeViewPopup
{
    public LevelRequiredJuiceViewPopup()
        : base("loc_juice_level_title", "loc_juice_level_button")
    {
        hidePreviosWindow = false;
    }

    public void SetLevelReq(int level) => Text = Localization.Get("loc_juice_level_req", level);
}
