namespace Kestrune.Extensions;

public static class CancellationExtensions
{
    /// <summary>A wait that ends when the token is cancelled, without an exception and without polling.</summary>
    public static Task WhenCancelled(this CancellationToken token)
    {
        var cancelled = new TaskCompletionSource();
        token.UnsafeRegister(static source => ((TaskCompletionSource)source!).SetResult(), cancelled);
        return cancelled.Task;
    }
}
