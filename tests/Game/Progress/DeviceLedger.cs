namespace Kestrune.Tests.Progress;

/// <summary>Keeps account of what was played in a <see cref="DeviceHistory"/>, and fails it when the game breaks a promise about saves on several devices.</summary>
/// <param name="cloudFolder">Where the account's save is.</param>
internal sealed class DeviceLedger(int seed, string cloudFolder)
{
    private readonly List<string> _journal = [];

    /// <summary>What was in the account until the player chose to keep another save.</summary>
    private readonly HashSet<Deed> _rejected = [];

    private int _deeds;

    public int Questions { get; private set; }

    /// <summary>Questions after a sign-out although one of the two saves held all that the other did.</summary>
    public int NeedlessQuestions { get; private set; }

    /// <summary>
    /// A device that is signed out forgets how its save and the account's relate, because another account may be the next. What was played until it is signed in
    /// again leads to a question, and the answer to further ones on the other devices.
    /// </summary>
    public bool WasSignedOut { get; set; }

    public List<Deed> InTheCloud => Deed.FindInCloud(Directory.GetFiles(Path.Combine(cloudFolder, "database")).Single());

    /// <summary>The journal is what a failure shows.</summary>
    public void Write(HistoryDevice device, string what) => _journal.Add($"{device.Now.ToUniversalTime():MM-dd HH:mm:ss} {device.Name} {what}");

    /// <summary>Something is played.</summary>
    public Deed Add(HistoryDevice device, string what)
    {
        // If the player does again what was given up, the two saves can be equal, and either may be in the account.
        if (_rejected.FirstOrDefault(deed => deed.What == what) is { } alike)
            _rejected.Remove(alike);
        return new(_deeds++, what, device.Name, device.Now);
    }

    /// <summary>Another save has taken the place of the device's.</summary>
    /// <param name="isAnswered">The player has chosen that.</param>
    public void Replace(HistoryDevice device, List<Deed> held, bool isAnswered)
    {
        var lost = FindMissing(device.Held, held);
        Write(device, $"gets another save, which lacks {List(lost)}");
        if (!isAnswered && lost.Count > 0)
            Fail(device, "something was lost without a question");
    }

    /// <summary>The player chooses to keep the device's save.</summary>
    /// <param name="givenUp">What was in the account.</param>
    public void Keep(HistoryDevice device, List<Deed> givenUp)
    {
        _rejected.ExceptWith(device.Held);

        // The answer has no effect yet if the cloud did not take the save.
        if (AreEqual(device.Held, InTheCloud))
            _rejected.UnionWith(FindMissing(givenUp, device.Held));
    }

    public void Ask(HistoryDevice device)
    {
        var cloud = InTheCloud;
        var (onlyHere, onlyThere) = (device.Held.Except(cloud).ToList(), cloud.Except(device.Held).ToList());
        Write(device, $"asks, as only this save has {List(onlyHere)} and only the account's has {List(onlyThere)}");
        Questions++;

        // What was given up by an answer on another device gets a second chance.
        if (onlyHere.Count > 0 && (onlyThere.Count > 0 || onlyHere.Exists(_rejected.Contains)))
            return;

        NeedlessQuestions++;
        if (!WasSignedOut)
            Fail(device, "the player is asked although only one of the saves was played");
    }

    /// <summary>
    /// After the game has looked at the cloud: what was played elsewhere is there, unless this device was played too. The account holds nothing that the player
    /// has given up.
    /// </summary>
    public void CheckAgreement(HistoryDevice device)
    {
        if (!device.IsOpen || !device.IsInTouch || device.IsAsked)
            return;

        var cloud = InTheCloud;
        if (_rejected.Intersect(cloud).ToList() is { Count: > 0 } returned)
            Fail(device, $"what the player has given up is back without a question: {List(returned)}");
        if (!device.Held.Except(cloud).Any() && FindMissing(cloud, device.Held) is { Count: > 0 } missing)
            Fail(device, $"what was played elsewhere is not taken over: {List(missing)}");
    }

    /// <summary>Not for a player who is in another time zone a minute later: there, another day may have begun.</summary>
    public void CheckDaysRewards(HistoryDevice device)
    {
        var rewards = device.Held.Where(static deed => deed.What == Deed.DaysReward).GroupBy(static deed => deed.Time.Date);
        if (rewards.FirstOrDefault(static day => day.Count() > 1) is { } paidTwice)
            Fail(device, $"the reward of one day was paid more than once: {List([.. paidTwice])}");
    }

    public void Fail(HistoryDevice device, string fault) => Assert.Fail($"History {seed}, {device.Name}: {fault}.\n{string.Join('\n', _journal)}");

    public static bool AreEqual(List<Deed> one, List<Deed> other) => one.Count == other.Count && FindMissing(one, other).Count == 0;

    /// <summary>What the second save lacks. Two devices may have played the same, such as the first day's reward: then either will do.</summary>
    private static List<Deed> FindMissing(List<Deed> held, List<Deed> other)
    {
        var alike = other.Except(held).Select(static deed => deed.What).ToList();
        return [.. held.Except(other).Where(deed => !alike.Remove(deed.What))];
    }

    private static string List(List<Deed> deeds) => deeds.Count == 0 ? "nothing" : string.Join(", ", deeds);
}
