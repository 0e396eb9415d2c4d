namespace Kestrune.Engine;

/// <summary>Long calculations beside the main thread: decoding a picture, blurring it. They touch nothing of the game.</summary>
public interface IWorkers
{
    Task<T> Run<T>(Func<T> work);
}

/// <summary>Uses the machine's other cores.</summary>
public sealed class ThreadWorkers : IWorkers
{
    public Task<T> Run<T>(Func<T> work) => Task.Run(work);
}

/// <summary>Works at once and on the spot, so that a test finds everything loaded in the same frame on every run.</summary>
public sealed class InlineWorkers : IWorkers
{
    public Task<T> Run<T>(Func<T> work)
    {
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception error)
        {
            return Task.FromException<T>(error);
        }
    }
}
