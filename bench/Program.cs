namespace Kestrune.Bench;

/// <summary>Takes part in a comparison with other engines; README.md tells how it is run.</summary>
public static class Program
{
    public static void Main()
    {
        var mode = Environment.GetEnvironmentVariable("BENCH_MODE");
        if (mode == "chat")
            ChatRun.Play();
        else
            TitleRun.Play();
    }
}
