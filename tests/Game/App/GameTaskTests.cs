/*
 * Checks when GameTaskManager runs its tasks, how they replace each other and how they end. xUnit
 * makes a new instance for each test, so each has its own game and an empty _done, to which the
 * tasks add their names as they run. Game time moves only through Advance, which makes the number
 * of runs exact.
 */
namespace Kestrune.Tests.App;

public sealed class GameTaskTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly GameTaskManager _tasks;
    private readonly List<string> _done = [];

    public GameTaskTests()
    {
        _tasks = _game.Get<GameTaskManager>();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_looped_task_runs_at_once_and_then_with_every_check()
    {
        _tasks.AddTask(Task("alert", looped: true));
        Assert.Equal(["alert"], _done);

        // The interval is 60 seconds, so 125 seconds bring two more runs after the one at adding.
        _game.Advance(seconds: 125);
        Assert.Equal(["alert", "alert", "alert"], _done);

        _tasks.CancelTask("alert");
        _game.Advance(seconds: 125);
        Assert.Equal(3, _done.Count);
    }

    [Fact]
    public void A_single_task_runs_once_and_never_while_it_is_added()
    {
        // The condition already holds, yet a single task waits for a later check and does not run
        // inside AddTask.
        _tasks.AddTask(Task("reward"));
        Assert.Empty(_done);

        _game.Advance(seconds: 1);
        Assert.Equal(["reward"], _done);
    }

    [Fact]
    public void A_task_takes_the_place_of_one_with_its_name()
    {
        // The condition stays false until both tasks are added, so the old one can't run before it
        // is replaced.
        var ready = false;
        _tasks.AddTask(new(() => ready, () => _done.Add("old"), taskName: "popup"));
        _tasks.AddTask(new(() => ready, () => _done.Add("new"), taskName: "popup"));
        ready = true;

        _game.Advance(seconds: 1);
        Assert.Equal(["new"], _done);
    }

    [Fact]
    public void A_scenes_tasks_end_with_it_whatever_their_names()
    {
        _tasks.AddSceneTask(Task("popup", looped: true), GameScenes.Menu);
        _tasks.AddSceneTask(Task("popup", looped: true), GameScenes.Menu);
        _tasks.AddSceneTask(Task("", looped: true), GameScenes.Menu);
        _tasks.CancelTask("popup");
        _game.Advance(seconds: 61);
        // Three runs at adding and one more for each of the two tasks still looping make 5.
        Assert.Equal(5, _done.Count);

        _tasks.CancelAll();
        _tasks.CancelSceneTasks(GameScenes.Menu);
        _game.Advance(seconds: 61);
        Assert.Equal(5, _done.Count);
    }

    [Fact]
    public void A_failing_task_ends_alone()
    {
        _game.ExpectError("Nobody home");
        // The failing task is added first, so that an error which spread would keep the good one
        // from running.
        _tasks.AddTask(new(() => true, () => throw new InvalidOperationException("Nobody home"), taskName: "broken"));
        _tasks.AddTask(Task("good"));

        _game.Advance(seconds: 1);
        Assert.Equal(["good"], _done);
        Assert.Single(_game.Errors);
    }

    /// <summary>
    /// Builds a task whose condition holds at once, with an interval of 60000 milliseconds. The 61
    /// and 125 seconds in the tests are chosen to pass one and two intervals.
    /// </summary>
    private GameTask Task(string name, bool looped = false) => new(() => true, () => _done.Add(name), 60000, looped, name);
}
