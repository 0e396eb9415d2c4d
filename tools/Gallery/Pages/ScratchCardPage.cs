using Kestrune.Data.Enums;
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>The scratch-off daily card. It clears by itself once half of it is erased.</summary>
public sealed class ScratchCardPage : GalleryPage
{
    public override Node Build()
    {
        var card = new DailyCardView { Anchor = Anchor.Center };
        card.SetScore(new(Currency.Coins, 50));
        card.CardTapEvent += static touched => touched.Select();
        card.EraseProgressUpdate += (_, erased) =>
        {
            if (erased > 0.5f)
                card.CompleteCardAnimation();
        };
        return card;
    }
}
