/*
 * Stacks five nodes in a column and starts a level gain on two of them. The avatar and the line
 * first get their starting state, then share one XpView that holds the levels and progress before
 * and after, and only then are their animations started.
 */
using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>The level displays during a gain of two levels, and a row of rewards.</summary>
public sealed class LevelsPage : GalleryPage
{
    public override Node Build()
    {
        var league = new Label { Style = TextStyle.Small };
        // The avatar keeps a reference to this label, but the column below is what places it on
        // the page.
        var avatar = new PlayerAvatarView(110) { PlayerLeagueName = league };
        avatar.SetPlayerAvatar(Content.Picture("people/amelie/profile.webp"));
        avatar.SetLeague(new Icon(Icons.Heart) { Width = 28, Height = 28, Color = Colors.Gold });

        var line = new PlayerSimpleView { Width = Length.Fill };
        line.SetPlayerInfo(3, 30, 120, "Robin");

        var coins = new RewardPrototypeView();
        coins.Init(new CurrencyPrice(Currency.Coins, 20));
        var sweets = new RewardPrototypeView();
        sweets.Init(new CurrencyPrice(Currency.PhotoGifts, 2, PhotoGiftsType.GiftSweets), Colors.Rose);

        var page = new Column { Width = Length.Fill, Padding = new(24), Spacing = 24, Align = Align.Center, Children = [avatar, league, line, coins, sweets] };
        // The gain runs from 3.4 to 5.25, so it passes through the whole of level 4.
        var gain = new XpView { CurrentLevel = 3, CurrentProgress = 0.4f, NextLevel = 5, NextProgress = 0.25f };
        avatar.SetPlayerInfo(gain, "Gold");
        line.SetPlayerInfo(gain);
        avatar.ExpGainAnimation();
        line.ExpGainAnimation();
        return page;
    }
}
