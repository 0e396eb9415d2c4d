using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Kestrune.Monkey;

/// <summary>Plays seeds in child processes, so that a crash or a hang is reported as a fault and memory can be measured.</summary>
/// <param name="args">The command line, which the workers get too.</param>
internal sealed class WorkerPool(MonkeyOptions options, string[] args)
{
    /// <summary>A worker that needs longer than this counts as hung.</summary>
    private const int MostRealSecondsPerGameMinute = 10;

    private readonly ConcurrentQueue<int> _seeds = new(PlanSeeds(options));
    private readonly ConcurrentBag<SessionResult> _results = [];
    private readonly Stopwatch _elapsed = Stopwatch.StartNew();

    /// <summary>The worker's side: reads a seed from each line of input and answers with a line of JSON.</summary>
    public static void Serve(MonkeyOptions options)
    {
        var answers = Console.Out;
        Console.SetOut(Console.Error);
        while (Console.ReadLine() is { } seed)
            answers.WriteLine(JsonSerializer.Serialize(new Session(int.Parse(seed), options).Play()));
    }

    public async Task<List<SessionResult>> PlayAll()
    {
        await Task.WhenAll(Enumerable.Range(0, options.Jobs).Select(_ => RunWorker()));
        return [.. _results.OrderBy(static result => result.Seed)];
    }

    private static IEnumerable<int> PlanSeeds(MonkeyOptions options)
    {
        for (int seed = options.FirstSeed, minutes = 0; minutes < options.Minutes; minutes += new PlayStyle(seed++).Minutes)
            yield return seed;
    }

    private async Task RunWorker()
    {
        Process? worker = null;
        while (_elapsed.Elapsed.TotalSeconds < options.LimitSeconds && _seeds.TryDequeue(out var seed))
        {
            worker ??= StartWorker();
            if (await Play(worker, seed) is not { } failure)
                continue;

            _results.Add(new() { Seed = seed, Faults = [new(failure, "the process", "", seed, 0, [])] });
            worker.Kill();
            worker.Dispose();
            worker = null;
        }

        worker?.StandardInput.Close();
        worker?.Dispose();
    }

    /// <returns>"crash" or "hang"; null when the worker has answered.</returns>
    private async Task<string?> Play(Process worker, int seed)
    {
        try
        {
            await worker.StandardInput.WriteLineAsync($"{seed}");
            var patience = TimeSpan.FromSeconds(MostRealSecondsPerGameMinute * new PlayStyle(seed).Minutes);
            if (await worker.StandardOutput.ReadLineAsync().WaitAsync(patience) is not { } answer)
                return "crash";

            _results.Add(JsonSerializer.Deserialize<SessionResult>(answer)!);
            return null;
        }
        catch (Exception error) when (error is TimeoutException or IOException)
        {
            return error is TimeoutException ? "hang" : "crash";
        }
    }

    private Process StartWorker() => Process.Start(new ProcessStartInfo("dotnet", [typeof(WorkerPool).Assembly.Location, MonkeyOptions.WorkerSwitch, .. args])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;
}
