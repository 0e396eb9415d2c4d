namespace Kestrune.Monkey;

/// <summary>What one seed has played and found.</summary>
public sealed class SessionResult
{
    public int Seed { get; init; }
    public double Seconds { get; set; }
    public int Actions { get; set; }
    public int Restarts { get; set; }
    public int Kills { get; set; }
    public int Movements { get; set; }
    public long Level { get; set; }
    public long Matches { get; set; }
    public long Chapters { get; set; }
    public string Memory { get; set; } = "";
    public HashSet<string> Scenes { get; init; } = [];
    public HashSet<string> Popups { get; init; } = [];

    /// <summary>The kinds of progress that were made, and the currencies that were earned or spent.</summary>
    public HashSet<string> Reached { get; init; } = [];
    public List<Fault> Faults { get; init; } = [];
}
