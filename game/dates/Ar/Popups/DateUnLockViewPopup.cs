/*
 * Lays out a paper with a round mark, a text, a heart row and a closing button, all in the
 * constructor. The mark, text and number stay unset until one of the two Init methods fills them,
 * both through Show.
 */
namespace Kestrune.Views.Popups;

/// <summary>Tells what it takes to unlock a character's room date.</summary>
public sealed class DateUnLockViewPopup : AnimatedPopupView
{
    private readonly RoomPaper _paper = new(pictureHeight: 156);
    private readonly Picture _mark;
    private readonly Row _levelRequired;
    private readonly Label _level;

    public DateUnLockViewPopup()
    {
        // It can open over the gift gallery.
        hidePreviosWindow = false;
        _paper.Title = Localization.Get("loc_ar_locked_title");
        _paper.Scene.Add(new Box
        {
            Width = 84, Height = 84, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
            Children = [_mark = new Picture { Width = 52, Height = 52, Anchor = Anchor.Center }],
        });
        _paper.AddBelow(_levelRequired = new Row
        {
            Align = Align.Center, Spacing = 8,
            Children = [new Picture { SpriteId = "heart_full", Width = 32, Height = 32 }, _level = new Label { Style = TextStyle.Title.In(Colors.Rose) }],
        });
        _paper.AddButton(new RoseButton { Text = Localization.Get("loc_ar_got_it") }).ClickEvent += Close;
        Children = [new PopupVeil(), _paper];
    }

    /// <summary>
    /// Writes the bare number beside the heart, so chapter 7 reads "7". The heart row is left as it
    /// was built, visible.
    /// </summary>
    public void InitVipDate(int unlockChapter)
    {
        Show("lock", "loc_upgrade_leevel_ relationships");
        _level.Text = $"{unlockChapter}";
    }

    public void InitGiftVipDate()
    {
        // The sprite is looked up by the enum member's name, so renaming the member changes the
        // picture requested.
        Show(nameof(PhotoGiftsType.GiftFlow), "loc_gift_description_ar_text");
        _levelRequired.Active = false;
    }

    private void Show(string spriteId, string textKey)
    {
        _mark.SpriteId = spriteId;
        _paper.Text = Localization.Get(textKey);
    }
}
