namespace Kestrune.Data;

/// <summary>Something to do once a condition holds; looped ones check again and again.</summary>
public sealed class GameTask(Func<bool> taskCondition, Action? taskAction, int conditionCheckDelay = 0, bool looped = false, string taskName = "")
{
    /// <summary>Single tasks ask every frame: keep it to flags and counts.</summary>
    public bool Condition => taskCondition();

    public Action? Action => taskAction;

    /// <summary>Milliseconds between two checks of a looped task.</summary>
    public int Delay => conditionCheckDelay;

    public bool IsLooped => looped;

    /// <summary>What it can be cancelled by. May be empty.</summary>
    public string TaskName => taskName;
}
