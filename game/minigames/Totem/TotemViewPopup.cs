namespace Kestrune.Views.Popups;

/// <summary>Announces a new or upgraded totem.</summary>
public sealed class TotemViewPopup : AnimatedPopupView
{
    private readonly HeroPaper _paper;

    public TotemViewPopup()
    {
        // An upgrade opens over the gift gallery that earned it.
        hidePreviosWindow = false;
        var okButton = new RoseButton { Width = Length.Fill, Text = Localization.Get("loc_totem_ok"), Margin = new(0, 12, 0, 0) };
        Children = [new PopupVeil(), _paper = new HeroPaper(TotemLook.AwakeSprite, TotemLook.AwakeDisc) { Actions = [okButton] }];
        okButton.ClickEvent += Close;
        _paper.CloseButton.ClickEvent += Close;
    }

    /// <param name="time">The wait of a new totem, or the (negative) change of the wait by an upgrade.</param>
    public void SettingsPopup(TimeSpan time, bool isUpdate)
    {
        _paper.Title.Text = Localization.Get(isUpdate ? "loc_totem_update_popup" : "loc_totem_get_popup");
        _paper.Text.Text = isUpdate
            ? Localization.Get("loc_totem_update_description1_popup", (int)time.TotalMinutes)
            : Localization.Get("loc_totem_get_description_popup", TotemLook.Format(time));
    }

    /// <summary>For an upgrade that raises the reward.</summary>
    public void SettingsPopup(string amount, TimeSpan time)
    {
        _paper.Title.Text = Localization.Get("loc_totem_update_popup");
        _paper.Text.Text = Localization.Get("loc_totem_update_description2_popup", amount, TotemLook.Format(time));
    }

    /// <summary>For an upgrade that comes after the last stage.</summary>
    public void ShowFullyGrown(TimeSpan time)
    {
        _paper.Title.Text = Localization.Get("loc_totem_full_popup");
        _paper.Text.Text = Localization.Get("loc_totem_full_description_popup", TotemLook.Format(time));
    }
}
