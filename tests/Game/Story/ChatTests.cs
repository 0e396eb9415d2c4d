using Kestrune.Compiler;

namespace Kestrune.Tests.Story;

public sealed class ChatTests
{
    public static TheoryData<string> AllBooks => [.. BookSource.Names(Path.Combine(Checkout.Content, "books"))];

    [Theory]
    [MemberData(nameof(AllBooks))]
    public void Whoever_leaves_and_comes_back_reads_the_same_story(string name)
    {
        var (lines, balances) = Read($"book_{name}", _ => { });

        var random = new Random(name.Length);
        var (linesAgain, balancesAgain) = Read($"book_{name}", player =>
        {
            switch (random.Next(60))
            {
                case 0 when player.Game.Popups.Count == 0:
                    player.Game.Back();
                    player.Wait(() => player.Game.Scene != "Chat");
                    player.Open();
                    break;
                case 1:
                    player.Game.Restart();
                    player.Open();
                    break;
                case 2:
                    player.Game.Kill();
                    player.Game.Restart();
                    player.Open();
                    break;
            }
        });

        Assert.Equal(lines, linesAgain);
        Assert.Equal(balances, balancesAgain);
    }

    [Fact]
    public void A_photo_is_paid_for_once_and_kept_through_a_crash()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("cg8n+photo");
        var coins = player.Progress.CoinsCount;
        var price = player.Progress.GetNormalPhotoPrice(player.Progress.CurrentProfile!);

        player.Game.Tap("Buy the photo");
        player.Game.Kill();
        player.Game.Restart();
        player.Open();

        Assert.Equal(coins - price, player.Progress.CoinsCount);
        Assert.True(player.Record.UnlockedPhotos["amelie_listening"].IsPurchased);
        Assert.DoesNotContain("Buy the photo", player.Game.Names);
    }

    [Fact]
    public void A_crash_costs_no_more_than_the_last_seconds()
    {
        using var player = new StoryPlayer("book_amelie");
        while (player.Record.SelectedVariants.Count < 2)
            player.Step();
        player.Game.Advance(seconds: 11);
        var reached = player.Record.LastMessageId;

        player.Game.Kill();
        player.Game.Restart();
        player.Open();

        Assert.Equal(2, player.Record.SelectedVariants.Count);
        Assert.Equal(reached, player.Record.LastMessageId);
    }

    [Fact]
    public void Too_few_coins_lead_to_the_shop_and_leave_the_choice_open()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("b4g4+choice");
        player.Progress.SpendCurrency(Currency.Coins, player.Progress.CoinsCount, ResourceTargetPlacement.chat_post);
        var shops = new List<Currency>();
        player.Game.Get<SignalBus>().Subscribe<ShowShopPopupSignal>(signal => shops.Add(signal.Currency));

        player.Game.Tap("Type me a sound, then");

        Assert.Equal([Currency.Coins], shops);
        Assert.Equal(0, player.Progress.CoinsCount);
        Assert.Equal(2, player.View.InputView.Answers.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gifts_end_the_wait_also_for_whoever_leaves_right_after_paying(bool leaves)
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo("c2rd+end");
        player.CollectReward();
        player.Wait(() => player.Game.Names.Contains("Skip the wait"));
        var gifts = player.Progress.GiftsCount;
        var price = player.Progress.SkipDelayPrice;

        player.Game.Tap("Skip the wait");
        if (leaves)
        {
            player.Game.Kill();
            player.Game.Restart();
            player.Open();
        }

        player.Wait(() => player.Record.CurrentChapterIndex == 1);
        Assert.Equal(gifts - price, player.Progress.GiftsCount);
        Assert.Contains("0 Detective. The scissors are here. I'm under the desk.", player.Lines);
    }

    [Fact]
    public void The_reward_of_a_chapter_waits_for_whoever_leaves_too_early()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo("c2rd+end");
        var coins = player.Progress.CoinsCount;

        // The bar is still filling.
        player.Game.Restart();
        player.Open();
        player.CollectReward();
        var reward = player.Progress.CoinsCount - coins;
        player.Game.Restart();
        player.Open();
        player.Game.Advance(1);

        Assert.True(reward > 0);
        Assert.Equal(coins + reward, player.Progress.CoinsCount);
    }

    [Fact]
    public void In_another_language_the_same_conversation_goes_on_and_bought_lines_keep_their_colour()
    {
        using var player = new StoryPlayer("book_amelie");
        player.PlayTo("bn4p");
        var lines = player.Lines.Count;

        player.Progress.UpdateBookSelectedLanguage("es", notify: true);
        player.Game.Advance(0.5);

        Assert.Contains("1 Pues escríbeme un sonido", player.Lines);
        Assert.Equal(1, player.Progress.GetMessageBackground("76ch", "Pues escríbeme un sonido"));
        Assert.InRange(player.Lines.Count, lines, lines + 2);
        Assert.Equal([], player.Game.Errors);
    }

    private static (IReadOnlyList<string> Lines, object Balances) Read(string bookId, Action<StoryPlayer> disturb)
    {
        using var player = new StoryPlayer(bookId);
        for (var step = 0; !player.IsFinished; step++)
        {
            Assert.True(step < 5000, $"The story has stopped at {player.Record.LastMessageId}.");
            player.Step();
            if (player.View.InputView.Answers.Count > 0)
                player.CheckNewestLineIsSeen();
            if (!player.IsFinished)
                disturb(player);
        }

        player.CollectAll();
        Assert.Equal([], player.Game.Errors);
        return (player.Lines, player.Balances);
    }
}
