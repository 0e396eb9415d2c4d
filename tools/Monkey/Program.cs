/*
 * Parses the options and takes one of three paths: serve as a worker, play one seed in this
 * process, or let the pool play many. The last two end in the report and the exit code.
 */
namespace Kestrune.Monkey;

internal static class Program
{
    /// <returns>0 without a fault, 1 with one, 2 for a wrong command line.</returns>
    private static async Task<int> Main(string[] args)
    {
        if (MonkeyOptions.Parse(args) is not { } options)
        {
            Console.Error.WriteLine(MonkeyOptions.Usage);
            return 2;
        }

        // A worker returns before the report, which is left to the process that collects the
        // results.
        if (options.IsWorker)
        {
            WorkerPool.Serve(options);
            return 0;
        }

        var results = options.OnlySeed is { } seed
            ? [new Session(seed, options, Console.WriteLine).Play()]
            : await new WorkerPool(options, args).PlayAll();
        Report.Print(results);
        return results.Exists(static result => result.Faults.Count > 0) ? 1 : 0;
    }
}
