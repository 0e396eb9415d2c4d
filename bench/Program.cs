namespace Kestrune.Bench;

/// <summary>The measured runs, chosen by the environment variable BENCH_MODE; README.md explains how to start each.</summary>
public static class Program
{
    public static void Main(string[] args)
    {
        switch (Environment.GetEnvironmentVariable("BENCH_MODE"))
        {
            case "chat":
                ChatRun.Play();
                break;
            case "story":
                StoryRun.Play();
                break;
            case "save":
                SaveRun.Play();
                break;
            case "tour":
                Environment.ExitCode = TourRun.Play(TourOptions.Parse(args));
                break;
            default:
                TitleRun.Play();
                break;
        }
    }
}
