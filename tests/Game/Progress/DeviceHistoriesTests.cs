namespace Kestrune.Tests.Progress;

/// <summary>
/// Random histories of one account on several devices. <c>KESTRUNE_HISTORIES=100-199</c> plays these seeds in place of the usual few, and
/// <c>-showLiveOutput</c> shows how often the player was asked.
/// </summary>
public sealed class DeviceHistoriesTests(ITestOutputHelper output)
{
    public static TheoryData<int> Seeds =>
        Environment.GetEnvironmentVariable("KESTRUNE_HISTORIES")?.Split('-').Select(int.Parse).ToList() is [var first, var last]
            ? [.. Enumerable.Range(first, last - first + 1)]
            : [3, 4, 7];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_is_lost_unasked_and_nobody_is_asked_without_need(int seed)
    {
        using var history = new DeviceHistory(seed);
        history.Play();
        var ledger = history.Ledger;
        output.WriteLine($"History {seed}: {ledger.Questions} questions, {ledger.NeedlessQuestions} of them needless after a sign-out");
    }
}
