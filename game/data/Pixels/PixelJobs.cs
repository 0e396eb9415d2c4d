namespace Kestrune.Pixels;

public static class PixelJobs
{
    /// <summary>Runs the job's step for each pixel on the thread pool and returns when all are done.</summary>
    public static void Run(this IPixelJob job, int pixelCount) => Parallel.For(0, pixelCount, job.Execute);
}
