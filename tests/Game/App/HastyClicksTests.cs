using Kestrune.Tests.Progress;

namespace Kestrune.Tests.App;

/// <summary>Clicks that go on at one place while a question comes up there whose answer can't be taken back.</summary>
public sealed class HastyClicksTests : IDisposable
{
    private const string DeleteAll = "Profile tab, Settings, Delete my data, Delete my data";
    private const string RemoveChat = "Messages tab, Edit";
    private const string WhichSave = "Profile tab, Settings, Sign out, Sign out";

    private readonly Player _player = new();

    /// <summary>The way to each question, the height of the answer, and the pause between the clicks.</summary>
    public static MatrixTheoryData<(string WayThere, float Y), double> Cases => new([(DeleteAll, 433), (RemoveChat, 433), (WhichSave, 320), (WhichSave, 433)], [0.15, 0.3, 0.7]);

    public void Dispose() => _player.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void Hasty_clicks_give_no_answer_that_cannot_be_taken_back_but_a_click_after_a_rest_does((string WayThere, float Y) question, double pace)
    {
        _player.StartWithAccount("old", coins: 7).Dispose();
        using var game = _player.Start("new");
        var progress = game.Get<ProgressManager>();
        Player.CoinsOf(game) = 340;
        foreach (var name in new[] { "amelie", "priya", "yuna", "mateo" })
            progress.AddMatchProfile(progress.GetProfileCard("loc_profile_name_" + name)!);
        Player.SignIn(game);
        game.Back();
        foreach (var button in question.WayThere.Split(", "))
            game.Tap(button);
        var before = Read();

        // In the list of chats the first click hits a bin. Slow clicks are heard as soon as the question can have been read.
        for (var click = 0; click < (pace < 0.5 ? 30 : 3); click++)
        {
            game.TapAt(315, question.Y);
            game.Advance(pace);
        }

        game.Advance(1);
        Assert.Equal(before, Read());

        game.TapAt(315, question.Y);
        game.Advance(2);
        Assert.NotEqual(before, Read());

        (int Chats, int Coins, int CoinsInTheCloud)? Read() =>
            game.IsRunning ? (game.Get<ProgressManager>().GetActiveChatsCount(), Player.CoinsOf(game), _player.CoinsInTheCloud()) : null;
    }
}
