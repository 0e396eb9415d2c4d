namespace Kestrune.Manager;

internal static class CloudModes
{
    /// <summary>True: go on and answer. A silent service keeps its caller waiting for good.</summary>
    public static Task<bool> Answers(this CloudMode mode) => mode switch
    {
        CloudMode.Works => Task.FromResult(true),
        CloudMode.Fails => Task.FromResult(false),
        _ => new TaskCompletionSource<bool>().Task,
    };
}
