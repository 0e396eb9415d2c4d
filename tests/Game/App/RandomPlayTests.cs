using Kestrune.Monkey;

namespace Kestrune.Tests.App;

/// <summary>A short run of the random play. `./monkey --seed N` repeats a failure with every action printed.</summary>
public sealed class RandomPlayTests
{
    private const int Minutes = 5;

    [Theory]
    [InlineData(5)] // German, hasty, rich
    [InlineData(6)] // English, patient, rich
    [InlineData(7)] // Spanish, hasty, poor
    [InlineData(18)] // English, patient, advanced, with the publisher's settings
    public void Random_play_finds_no_fault(int seed)
    {
        var result = new Session(seed, new()).Play(Minutes);

        Assert.True(result.Faults.Count == 0, string.Join('\n', result.Faults));
        Assert.Contains("Menu", result.Scenes);
    }
}
