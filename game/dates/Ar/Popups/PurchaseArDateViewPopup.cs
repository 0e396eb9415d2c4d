namespace Kestrune.Views.Popups;

public sealed class PurchaseArDateViewPopup : RoomOfferViewPopup
{
    public PurchaseArDateViewPopup()
        : base("loc_ar_purchase_button")
    {
        Paper.Text = Localization.Get("loc_ar_purchase_text");
    }

    /// <summary>The experience that buying grants. The controller fills it.</summary>
    public XpView XpView { get; } = new() { ExperienceSource = ExperienceSource.ArDatePurchase };

    public void ShowExperience() => PurchaseButton.Experience = $"{RichText.Sprite(nameof(Currency.Exp))} +{XpView.Experience}";

    /// <summary>Offers the way back into an interrupted date, without a price.</summary>
    public void ShowAsPaid()
    {
        Paper.Text = Localization.Get("loc_ar_continue_text");
        PurchaseButton.Active = false;
        AddButton(new RoseButton { Text = Localization.Get("loc_ar_continue_button") });
    }
}
