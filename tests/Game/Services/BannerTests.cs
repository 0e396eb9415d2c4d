/*
 * Plays a chat and a date with banners switched on and compares the layout with the space a banner
 * takes. StartWithBanner enables banners through the remote config, accepts the privacy terms and
 * only then opens the book, so both tests begin inside the story. Setting Online to false gives
 * the same chat without an advert.
 */
using Kestrune.Tests.Story;
using Kestrune.Views;

namespace Kestrune.Tests.Services;

public sealed class BannerTests
{
    private const int BannerHeight = 90;

    /// <summary>
    /// Taking the difference cancels out the margin that the chat has even without a banner.
    /// </summary>
    [Fact]
    public void A_chat_leaves_room_for_a_banner_only_while_one_is_shown() =>
        Assert.Equal(BannerHeight, RoomBelowChat(online: true) - RoomBelowChat(online: false));

    [Fact]
    public void A_banner_covers_no_answer_on_a_date()
    {
        var content = TestContent.Copy();
        SmallBook.Publish(SmallBook.Text, content);
        using var player = StartWithBanner("book_nora", new() { ContentFolder = content });
        // Waits for three answers at once, since more answers take more height and reach nearer to
        // the banner.
        while (player.DateView.InputView.Answers.Count < 3)
            player.Step();
        player.Game.Advance(seconds: 1);

        Assert.True(player.DateView.InputView.CanvasRect.Bottom < player.Game.Find<BannerView>().CanvasRect.Top);
    }

    private static float RoomBelowChat(bool online)
    {
        using var player = StartWithBanner("book_amelie", new() { Online = online });
        Assert.Equal(online, player.Game.Sees("Advert"));
        return player.View.ChatAdapter.Margin.Bottom;
    }

    private static StoryPlayer StartWithBanner(string bookId, GameOptions options)
    {
        var player = new StoryPlayer(bookId, options: options with
        {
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
        return player;
    }
}
