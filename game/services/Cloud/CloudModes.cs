namespace Kestrune.Manager;

internal static class CloudModes
{
    /// <summary>True if the service works, false if it fails. The task never completes for a silent service.</summary>
    public static Task<bool> Answers(this CloudMode mode) => mode switch
    {
        CloudMode.Works => Task.FromResult(true),
        CloudMode.Fails => Task.FromResult(false),
        _ => new TaskCompletionSource<bool>().Task,
    };
}
