using Kestrune.Tests.Story;

namespace Kestrune.Tests.Services;

public sealed class BannerTests
{
    private const int BannerHeight = 90;

    [Fact]
    public void A_chat_leaves_room_for_a_banner_only_while_one_is_shown() =>
        Assert.Equal(BannerHeight, RoomBelowChat(online: true) - RoomBelowChat(online: false));

    private static float RoomBelowChat(bool online)
    {
        using var player = new StoryPlayer("book_amelie", options: new()
        {
            Online = online,
            RemoteConfig = new Dictionary<string, string>
            {
                ["ads_banner_available"] = "true", ["ads_banner_paid_ignore"] = "false", ["ads_banner_time_acivate"] = "0",
            },
        });
        PreferencesManager.GdprAccepted = true;
        player.Game.Advance(seconds: 0.1);
        player.Game.Back();
        player.Game.Advance(seconds: 1);
        player.Open();
        player.Game.Advance(seconds: 1);

        Assert.Equal(online, player.Game.Sees("Advert"));
        return player.View.ChatAdapter.Margin.Bottom;
    }
}
