namespace Kestrune.Monkey;

/// <summary>Finds memory that keeps growing in a long run without restarts.</summary>
internal sealed class MemoryCheck
{
    private const int LeastSamples = 8;
    private const long MostManagedGrowthBytes = 25_000_000;
    private const long MostProcessGrowthBytes = 150_000_000;

    private readonly List<(long Managed, long Process)> _samples = [];

    public void Sample()
    {
        var managed = GC.GetTotalMemory(forceFullCollection: true);

        // The game's window does this too. Without it, freed pictures count as hundreds of megabytes in use.
        NativeHeap.Trim();
        _samples.Add((managed, Environment.WorkingSet));
    }

    public void Clear() => _samples.Clear();

    /// <summary>Empty when the run was too short to judge.</summary>
    public string Describe() => _samples.Count < LeastSamples
        ? ""
        : $"MB managed/process every ten minutes: {string.Join(" ", _samples.Select(static sample => $"{sample.Managed >> 20}/{sample.Process >> 20}"))}";

    /// <summary>Compares the last quarter of the run with the second: caches fill during the first.</summary>
    public IEnumerable<string> FindGrowth()
    {
        if (_samples.Count < LeastSamples)
            yield break;

        var quarter = _samples.Count / 4;
        var (early, late) = (_samples[quarter..(2 * quarter)], _samples[^quarter..]);
        if (late.Min(static sample => sample.Managed) - early.Min(static sample => sample.Managed) > MostManagedGrowthBytes)
            yield return "managed";
        if (late.Min(static sample => sample.Process) - early.Min(static sample => sample.Process) > MostProcessGrowthBytes)
            yield return "process";
    }
}
