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
                case 0:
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

    private static (IReadOnlyList<string> Lines, object Balances) Read(string bookId, Action<StoryPlayer> disturb)
    {
        using var player = new StoryPlayer(bookId);
        for (var step = 0; !player.IsFinished; step++)
        {
            Assert.True(step < 5000, $"The story has stopped at {player.Record.LastMessageId}.");
            player.Step();
            if (!player.IsFinished)
                disturb(player);
        }

        player.Game.Advance(1);
        Assert.Equal([], player.Game.Errors);
        return (player.Lines, player.Balances);
    }
}
