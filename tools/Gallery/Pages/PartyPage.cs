using Kestrune.Data.Enums;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>A celebration: night, rays, a new level and its prizes. Take its picture after 3 seconds.</summary>
public sealed class PartyPage : GalleryPage
{
    public override string Name => nameof(LevelUpRewardsViewPopup);

    public override Node Build()
    {
        var view = new LevelUpRewardsViewPopup();
        view.InitPopup([new(Currency.Coins, 30), new(Currency.Gifts, 5), new(Currency.PhotoGifts, 1, PhotoGiftsType.GiftNecklace)]);
        view.UpdateStatus(7);
        view.SetAvatar(Content.Picture("avatars/avatar_1.webp"));
        view.ShowX2CollectButton(true);
        return view;
    }
}
