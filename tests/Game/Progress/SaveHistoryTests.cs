namespace Kestrune.Tests.Progress;

/// <summary>A letter stands for what was played, the number behind it for the upload.</summary>
public sealed class SaveHistoryTests
{
    [Theory]
    [InlineData("a1", "a", "a1", SaveRelation.Same)]
    [InlineData("a1", "b", "a1", SaveRelation.DeviceIsNewer)]
    [InlineData("a1 b1", "b", "a1", SaveRelation.DeviceIsNewer)]
    [InlineData("a1", "a", "a1 b1", SaveRelation.CloudIsNewer)]
    [InlineData("a1", "b", "a1 c1", SaveRelation.BothWerePlayed)]
    [InlineData("", "b", "a1", SaveRelation.BothWerePlayed)]

    // The upload has arrived, but the game was killed before it had stored that.
    [InlineData("a1", "b", "a1 b1 c1", SaveRelation.CloudIsNewer)]

    // Another name was tried and given up, on this device or on the other.
    [InlineData("a1 b1", "a", "a1 b1 c1", SaveRelation.BothWerePlayed)]
    [InlineData("a1 b1", "b", "a1 b1 a2", SaveRelation.CloudIsNewer)]

    // Another device has kept an older save, or the very one from which this device goes on.
    [InlineData("a1 b1", "b", "a1 a2", SaveRelation.BothWerePlayed)]
    [InlineData("a1", "b", "a1 c1 a2", SaveRelation.DeviceIsNewer)]
    public void Two_saves_compare_by_their_states(string device, string played, string cloud, SaveRelation expected)
    {
        var history = new SaveHistory { States = StatesOf(device) };
        Assert.Equal(expected, history.Compare(DigestOf(played[0]), StatesOf(cloud)));
    }

    /// <summary>To this version of the game, the progress in the state "x" is "a".</summary>
    [Theory]
    [InlineData("a", "x1", SaveRelation.Same)]
    [InlineData("a", "x1 y1", SaveRelation.CloudIsNewer)]
    [InlineData("b", "x1", SaveRelation.DeviceIsNewer)]
    [InlineData("b", "x1 y1", SaveRelation.BothWerePlayed)]
    public void A_save_of_another_version_is_recognised(string played, string cloud, SaveRelation expected)
    {
        var history = new SaveHistory().Join(DigestOf('a'), StatesOf("x1"));
        Assert.Equal(expected, history.Compare(DigestOf(played[0]), StatesOf(cloud)));
        Assert.Equal(played == "a", history.Add(DigestOf(played[0]), replaces: false) == history);
    }

    private static string DigestOf(char played) => new(played, PlayedProgress.Length);

    private static List<string> StatesOf(string states) =>
        [.. states.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static state => DigestOf(state[0]) + state[1])];
}
