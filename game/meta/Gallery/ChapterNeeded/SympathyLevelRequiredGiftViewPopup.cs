/*
 * Hands the chapter to the inherited Show both as a number and inside the localized text.
 */
namespace Kestrune.Views.Popups;

public sealed class SympathyLevelRequiredGiftViewPopup : ChapterNeededViewPopup
{
    public void SetGiftsLvlReq(int chapter) => Show(chapter, Localization.Get("loc_gifts_locked", chapter));
}
