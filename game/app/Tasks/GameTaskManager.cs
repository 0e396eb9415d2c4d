/*
 * Starts each task through the frame runner with its own cancellation source, and keeps those
 * sources so that tasks can be stopped by name, scene or menu tab. Scene and tab tasks are
 * registered twice, by name and by place, and cancelling by one route leaves the other entry
 * behind. Entries also stay after a task has finished.
 */
namespace Kestrune.Manager;

/// <summary>Runs conditional tasks: queued reward popups, daily resets, alert badges.</summary>
public sealed class GameTaskManager(IFrames frames)
{
    private readonly Dictionary<string, CancellationTokenSource> _gameTasks = [];
    private readonly Dictionary<GameScenes, List<CancellationTokenSource>> _gameSceneTasks = [];
    private readonly Dictionary<MenuTabs, List<CancellationTokenSource>> _menuTabsTasks = [];

    /// <summary>A named task cancels a running one of the same name.</summary>
    public void AddTask(GameTask task)
    {
        var stop = new CancellationTokenSource();
        if (task.TaskName.Length > 0)
        {
            // Must come before the new source is registered, or it would cancel the new task
            // instead of the old one.
            CancelTask(task.TaskName);
            _gameTasks[task.TaskName] = stop;
        }

        Start(task, stop);
    }

    public void AddSceneTask(GameTask task, GameScenes scene) => AddTo(_gameSceneTasks, scene, task);

    public void AddMenuTask(GameTask task, MenuTabs tab) => AddTo(_menuTabsTasks, tab, task);

    public void CancelTask(string name)
    {
        if (name.Length > 0 && _gameTasks.Remove(name, out var stop))
            stop.Cancel();
    }

    public void CancelSceneTasks(GameScenes scene) => CancelIn(_gameSceneTasks, scene);

    public void CancelMenuTasks(MenuTabs tab) => CancelIn(_menuTabsTasks, tab);

    public void CancelAll()
    {
        // Copied and cleared before cancelling, because Cancel can run callbacks at once, and
        // these may register tasks.
        var stops = _gameTasks.Values.ToArray();
        _gameTasks.Clear();
        foreach (var stop in stops)
            stop.Cancel();
    }

    private void AddTo<TPlace>(Dictionary<TPlace, List<CancellationTokenSource>> tasks, TPlace place, GameTask task)
        where TPlace : notnull
    {
        // Unlike in AddTask, a running task of the same name is not cancelled; only its registry entry is replaced.
        var stop = new CancellationTokenSource();
        _gameTasks[task.TaskName] = stop;
        Start(task, stop);

        if (!tasks.TryGetValue(place, out var stops))
            tasks[place] = stops = [];
        stops.Add(stop);
    }

    private static void CancelIn<TPlace>(Dictionary<TPlace, List<CancellationTokenSource>> tasks, TPlace place)
        where TPlace : notnull
    {
        // The list is removed first, so tasks added to this place later start a fresh one.
        if (!tasks.Remove(place, out var stops))
            return;

        foreach (var stop in stops)
            stop.Cancel();
    }

    private void Start(GameTask task, CancellationTokenSource stop) =>
        frames.Run(() => task.IsLooped ? RunLooped(task, stop.Token) : RunOnce(task, stop.Token));

    private async Task RunLooped(GameTask task, CancellationToken stop)
    {
        // The first check comes without waiting for the delay. The loop ends when Delay returns
        // false.
        do
        {
            if (task.Condition)
                task.Action?.Invoke();
        }
        while (await frames.Delay(task.Delay / 1000.0, stop));
    }

    private async Task RunOnce(GameTask task, CancellationToken stop)
    {
        if (await frames.Until(() => task.Condition, stop))
            task.Action?.Invoke();
    }
}
