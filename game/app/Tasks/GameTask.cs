namespace Kestrune.Data;

/// <summary>An action that runs once a condition is true. A looped task checks repeatedly.</summary>
public sealed class GameTask(Func<bool> taskCondition, Action? taskAction, int conditionCheckDelay = 0, bool looped = false, string taskName = "")
{
    /// <summary>Polled every frame for one-shot tasks, so keep it cheap.</summary>
    public bool Condition => taskCondition();

    public Action? Action => taskAction;

    /// <summary>Milliseconds between two checks of a looped task.</summary>
    public int Delay => conditionCheckDelay;

    public bool IsLooped => looped;

    /// <summary>The name to cancel it by. May be empty.</summary>
    public string TaskName => taskName;
}
