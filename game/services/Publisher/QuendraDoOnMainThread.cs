namespace Kestrune.Manager;

/// <summary>Every callback of the publisher's services reaches the game through here.</summary>
public sealed class QuendraDoOnMainThread(IFrames frames)
{
    /// <summary>Thread-safe. Actions run on the game thread in a later frame, in the order in which they were queued.</summary>
    public void Execute(Action action) => frames.Post(action);
}
