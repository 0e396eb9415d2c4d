/*
 * Replaces the published book between two runs of the game and checks that the player's progress
 * survives. Read does this for a list of versions and returns what the player has said and owns,
 * so a story read through updates can be compared with the same story read in one version. The
 * other tests publish, restart and reopen by themselves. Each test publishes its own first version
 * before starting the game, because they share one content folder.
 */
namespace Kestrune.Tests.Story;

/// <summary>The game is updated while somebody reads a story.</summary>
public sealed class StoryUpdateTests
{
    private const string Nora = "book_nora";

    /// <summary>
    /// The blank line at the end leaves a line break after the last answer, so that this block and
    /// MyDog can be joined in either order.
    /// </summary>
    private const string KeptWarm = """
        - I kept it warm                             ^b333
            Then I'm staying                         ^b444
            - Good                                   ^b555
                Isn't it                             ^b5aa

        """;

    private const string MyDog = """
        - My dog sits there {coins1}                 ^b666
            [like smile_fire]
            I came for the dog                       ^b777

        """;

    private const string LastLine = "Eleven years or so                           ^b999";

    /// <summary>
    /// The new chapter goes in front of the date, and the replacement ends with the heading it has
    /// replaced, so the date stays in the book.
    /// </summary>
    private static readonly string WithThirdChapter = SmallBook.Text.Replace("== date tower", """
        == 3  Later still
        Me once more                                 ^f111
        [reward]
        - Tea                                        ^f223
            With milk                                ^f333
        - Coffee {coins1}                            ^f444
            Black                                    ^f555
        You remembered                               ^f666
        - I always do                                ^f777
        [end delay2]

        == date tower
        """);

    private static readonly string Content = TestContent.Copy();

    /// <summary>
    /// Each case names the place reached in the first version, then the passage to change and its
    /// replacement. For example, at b888 the choice is already answered, and the update swaps the
    /// order of its two answers.
    /// </summary>
    [Theory]
    [InlineData("b888", "[reward]", "Truly ^c111\n[reward]")]
    [InlineData("b888", KeptWarm + MyDog, MyDog + KeptWarm)]
    [InlineData("b666+reward", "[reward]", "Look ^c111\n[reward]")]
    [InlineData("b666+reward", "[reward]", "# no reward")]
    [InlineData("b999+end", LastLine, LastLine + "\nAnd a day ^c111")]
    [InlineData("b999+end", LastLine, "Twelve years ^c111")]
    public void A_new_version_of_the_book_loses_no_answer_and_pays_no_reward_twice(string place, string words, string instead)
    {
        // Replace returns the text unchanged if the passage is not found, and the test would then
        // compare two readings of the same book.
        Assert.Contains(words, SmallBook.Text);

        Assert.Equal(Read(place, SmallBook.Text), Read(place, SmallBook.Text, SmallBook.Text.Replace(words, instead)));
    }

    /// <summary>
    /// The place lies in the third chapter, which the middle version lacks. The reading must still
    /// end like one that never left the longer version.
    /// </summary>
    [Theory]
    [InlineData("f555")]
    [InlineData("f444+reward")]
    public void An_older_version_waits_at_the_end_of_its_last_chapter_and_the_newer_one_goes_on(string place) =>
        Assert.Equal(Read(place, WithThirdChapter), Read(place, WithThirdChapter, SmallBook.Text, WithThirdChapter));

    [Fact]
    public void The_answer_to_a_dropped_choice_does_not_answer_the_next_one()
    {
        var text = SmallBook.Text.Replace(LastLine, $"{LastLine}\n- Old ^c444\n- Young {{coins1}} ^c555");
        Publish(text);
        using var player = new StoryPlayer(Nora, options: new() { ContentFolder = Content });
        player.PlayTo("b888");
        player.CollectAll();

        // Removes the reward together with the choice that has just been answered.
        Publish(text.Replace("[reward]\n" + KeptWarm + MyDog, ""));
        player.Game.Restart();
        player.Open();
        player.PlayTo("b999+choice");
        player.Game.Advance(1);

        // Both answers must still be open. If the old answer had been carried over, this choice
        // would already be decided.
        Assert.Equal(["Old", "Young"], player.View.InputView.Answers.Select(static answer => answer.Message));
    }

    [Fact]
    public void A_finished_story_that_goes_on_announces_its_next_line()
    {
        Publish(SmallBook.Text);
        using var player = new StoryPlayer(Nora, options: new() { ContentFolder = Content });
        Finish(player);
        // The flag has to be off first, so that the update alone can turn it on.
        Assert.False(player.Record.ChatStatus);

        Publish(WithThirdChapter);
        player.Game.Restart();
        player.Game.Advance(1);

        var record = player.Progress.GetBooksProgress[Nora];
        Assert.Equal((true, "Me once more"), (record.ChatStatus, record.GetNextChatMessage("en")));
    }

    private static void Finish(StoryPlayer player)
    {
        while (!player.IsFinished)
            player.Step();
        // Finishing can leave rewards uncollected, and these would be missing from the balances.
        player.CollectAll();
    }

    /// <summary>Reads the first version to that place, opens the chat in each of the others, and finishes the story in the last.</summary>
    /// <returns>What the player has said and owns at the end.</returns>
    private string Read(string place, params string[] versions)
    {
        Publish(versions[0]);
        using var player = new StoryPlayer(Nora, options: new() { ContentFolder = Content });
        player.PlayTo(place);
        player.CollectAll();
        foreach (var version in versions.Skip(1))
        {
            Publish(version);
            player.Game.Restart();
            player.Open();
            player.CollectAll();
            // The notice must be seen exactly when the record is ahead of the published book.
            Assert.Equal(player.Record.IsAheadOfBook, player.Game.Sees("You've heard this whole story"));
        }

        Finish(player);
        // Lines begin with the side that speaks, and only side 1 is kept, since an update may
        // reword or add lines of the other side.
        return string.Join("\n", [.. player.Lines.Where(static line => line.StartsWith('1')), player.Balances]);
    }

    private void Publish(string text) => SmallBook.Publish(text, Content);
}
