using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Manager;

/// <summary>
/// Plays a queue of story actions one at a time: creates the controller, shows it, awaits it and puts the actions it returns
/// at the front of the queue. Every chat or date runner owns one. An action without a controller is skipped; one that throws
/// is logged and skipped.
/// </summary>
/// <param name="createController">Usually <see cref="Factory.ActionControllerFactory{TController}.Create"/>.</param>
public sealed class PlayLoop(Func<ChatAction, BaseChatActionController?> createController, IFrames frames)
{
    private const double RetrySeconds = 1;

    private readonly LinkedList<ChatAction> _queue = new();
    private readonly Lifetime _lifetime = new();

    /// <summary>Set while the loop runs. It is the guard against a second loop on the same queue.</summary>
    private TaskCompletionSource<bool>? _run;

    // New for each action, so that a late tap or stop cannot reach the next one.
    private CancellationTokenSource? _stopAction;
    private CancellationTokenSource? _advanceAction;

    private bool _isStopping;

    /// <summary>Puts a new controller on the screen. The default suits dates, whose controllers all draw themselves.</summary>
    public Action<BaseChatActionController> Show { get; init; } =
        static controller => ((BaseChatInputActionController)controller).UpdateInputView();

    /// <summary>Selects the actions that must not be skipped when they throw. They are played again after a second.</summary>
    public Func<ChatAction, bool> RetriesOnError { get; init; } = static _ => false;

    /// <summary>The actions that have not started yet, next one first.</summary>
    public IReadOnlyCollection<ChatAction> Queue => _queue;

    /// <summary>The controller that the loop is waiting for.</summary>
    public BaseChatActionController? Current { get; private set; }

    public bool IsRunning => _run is not null;

    public bool IsClosed => _lifetime.Ended;

    /// <summary>Controllers write into their actions: pass copies of a book's actions.</summary>
    public void Enqueue(params IEnumerable<ChatAction> actions)
    {
        foreach (var action in actions)
            _queue.AddLast(action);
    }

    /// <summary>Queues the actions before all others, in their order.</summary>
    public void EnqueueFirst(params IEnumerable<ChatAction> actions)
    {
        foreach (var action in actions.Reverse())
            _queue.AddFirst(action);
    }

    /// <summary>Empties the queue. The current action plays on.</summary>
    public void Clear() => _queue.Clear();

    /// <summary>
    /// Plays until the queue is empty (true) or the loop is stopped or closed (false).
    /// While the loop is running, this returns the task of that run instead of starting another.
    /// </summary>
    public Task<bool> Play()
    {
        if (_run is not null)
            return _run.Task;

        var run = _run = new();
        frames.Run(() => PlayQueue(run));
        return run.Task;
    }

    /// <summary>Shows an action without playing it, to rebuild the scene of a saved date. False when the loop was closed.</summary>
    public async Task<bool> LoadChatAction(ChatAction action)
    {
        try
        {
            if (!IsClosed && createController(action) is BaseChatInputActionController controller)
                await EndsBefore(_lifetime.Token.WhenCancelled(), controller.PreloadView());
        }
        catch (Exception error)
        {
            LogFailure(action, error);
        }

        return !IsClosed;
    }

    /// <summary>Shows the action behind a date's opening pause ahead of its turn, if it is of this kind. It is still played afterwards.</summary>
    public void PreviewOpening<TAction>() where TAction : ChatAction
    {
        if (_queue.First is { Value: DateChapterStart or DateARChapterStart, Next.Value: TAction opening })
            frames.Run(() => LoadChatAction(opening));
    }

    /// <summary>The player taps to go on: cancels the current action's advance token. Lines and pauses end on it, choices ignore it.</summary>
    public void Advance() => _advanceAction?.Cancel();

    /// <summary>Plays the actions next. A current input action is cancelled and played again after them; any other finishes first.</summary>
    public void Interrupt(IEnumerable<ChatAction> actions)
    {
        if (Current is not { ChatControllerType: ChatControllerType.Input } asking || _stopAction is not { IsCancellationRequested: false } stop)
        {
            EnqueueFirst(actions);
            return;
        }

        EnqueueFirst([.. actions, asking.ChatAction]);
        stop.Cancel();
    }

    /// <summary>Cancels the current action, waits for the loop to end and empties the queue. It can then be filled and played again.</summary>
    public async Task Stop()
    {
        while (_run is { } run)
        {
            _isStopping = true;
            _stopAction?.Cancel();
            await run.Task;
        }

        _queue.Clear();
    }

    /// <summary>The player leaves or the scene ends: cancels the current action, and nothing is ever played again.</summary>
    public void Close()
    {
        _queue.Clear();
        _lifetime.Dispose();
    }

    private static void LogFailure(ChatAction action, Exception error) => Log.Error($"{action.GetType().Name} {action.UID} failed", error);

    private async Task PlayQueue(TaskCompletionSource<bool> run)
    {
        while (!_isStopping && !IsClosed && _queue.First is { Value: var action })
        {
            _queue.RemoveFirst();
            await ProcessChatAction(action);
        }

        var isComplete = !_isStopping && !IsClosed;
        (_run, _isStopping) = (null, false);
        run.SetResult(isComplete);
    }

    private async Task ProcessChatAction(ChatAction action)
    {
        using var stop = _stopAction = CancellationTokenSource.CreateLinkedTokenSource(_lifetime.Token);
        try
        {
            if (createController(action) is { } controller)
                await PlayAction(controller, stop.Token);
        }
        catch (Exception error)
        {
            LogFailure(action, error);
            if (RetriesOnError(action) && !stop.IsCancellationRequested)
            {
                _queue.AddFirst(action);
                await frames.Delay(RetrySeconds, stop.Token);
            }
        }
        finally
        {
            _stopAction = null;
        }
    }

    private async Task PlayAction(BaseChatActionController controller, CancellationToken stop)
    {
        // Cancellation callbacks run in reverse order. Registered first, this one lets the controller clean up before the loop goes on.
        var stopped = stop.WhenCancelled();
        using var advance = _advanceAction = CancellationTokenSource.CreateLinkedTokenSource(stop);
        Current = controller;
        try
        {
            Show(controller);
            var wait = controller.WaitForAction(advance.Token, stop);
            if (await EndsBefore(stopped, wait) && !stop.IsCancellationRequested)
                EnqueueFirst(await wait);
        }
        finally
        {
            (Current, _advanceAction) = (null, null);
            controller.ReleaseController();
        }
    }

    /// <summary>A controller that ignores its token cannot hold up the loop: it is left behind, and a later error of it is logged.</summary>
    private async Task<bool> EndsBefore(Task stopped, Task work)
    {
        if (await Task.WhenAny(work, stopped) != work)
        {
            frames.Run(() => work);
            return false;
        }

        // Cancelled work is no error.
        if (!work.IsCanceled)
            await work;
        return !work.IsCanceled;
    }
}
