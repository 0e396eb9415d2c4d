/*
 * Explains a chapter lock under a shared title, with a cross that closes the popup. The two public
 * setters differ in nothing but the description key they give to Explain.
 */
namespace Kestrune.Views.Popups;

public sealed class SympathyLevelRequiredViewPopup : ChapterNeededViewPopup
{
    public SympathyLevelRequiredViewPopup()
    {
        var cross = RoundButton.Cross();
        cross.ClickEvent += Close;
        Paper.Add(cross);
    }

    public void SetPhotoLvlReq(int chapter) => Explain(chapter, "loc_symp_req_description");

    public void SetDateLvlReq(int chapter) => Explain(chapter, "loc_symp_req_simple_description");

    private void Explain(int chapter, string key) => Show(chapter, Localization.Get("loc_symp_req_title"), Localization.Get(key, chapter));
}
