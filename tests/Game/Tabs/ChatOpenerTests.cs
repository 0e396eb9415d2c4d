/*
 * Holds one book load open and checks that a second chat and the Back key both change nothing
 * meanwhile, then lets the load end.
 */
namespace Kestrune.Tests.Tabs;

public sealed class ChatOpenerTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_a_book_loads_no_other_book_or_popup_opens(bool doesLoad)
    {
        using var game = MenuPlayer.Start();
        var (progress, opener) = (game.Get<ProgressManager>(), game.Get<ChatOpener>());
        var zoe = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_zoe")!;
        var (book, slowLoad) = (progress.CurrentBookId, new TaskCompletionSource<bool>());

        _ = opener.LoadBook(() => slowLoad.Task);
        _ = opener.OpenChat(zoe);
        game.Back();
        game.Advance(1);
        Assert.Equal(("Menu", book, 0), (game.Scene, progress.CurrentBookId, game.Popups.Count));
        Assert.Throws<DriverException>(() => game.Tap("Juice bar"));

        // After false as after true, the opener must be free again, so the same OpenChat call that
        // did nothing before now reaches the chat of book_zoe.
        slowLoad.SetResult(doesLoad);
        game.Tap("Messages tab");
        _ = opener.OpenChat(zoe);
        game.Advance(1);
        Assert.Equal(("Chat", "book_zoe"), (game.Scene, progress.CurrentBookId));
    }
}
