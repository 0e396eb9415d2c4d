/*
 * Tests how PlayLoop queues, plays, interrupts and stops chat actions, using a fake controller
 * instead of real views. Play enqueues messages by id and starts the loop, and the id selects the
 * behaviour of the Controller made for it. Controllers write to _shown and _ended, so the tests
 * compare the order of events. Game time moves only when a test advances it, which lets the loop
 * continue after a tap or after _branch is set.
 */
using Autofac;
using Kestrune.Controllers.ChatControllers;
using Kestrune.Extensions;

namespace Kestrune.Tests.Story;

/// <summary>The loop alone, with controllers that behave like those of a date.</summary>
public sealed class PlayLoopTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly List<string> _shown = [];
    private readonly List<string> _ended = [];
    private readonly PlayLoop _loop;
    /// <summary>
    /// The answer to a "choice": null keeps it waiting, an empty array ends it with nothing to add,
    /// and ids are played before the rest of the queue.
    /// </summary>
    private string[]? _branch;

    public PlayLoopTests()
    {
        // An action without a controller is passed over: "unknown" never appears in _shown.
        _loop = new(action => action.UID == "unknown" ? null : new Controller(action, this), _game.Get<IFrames>());
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_tap_ends_a_line_but_no_choice_and_a_branch_plays_before_the_rest()
    {
        // Nothing is playing yet: this tap must not reach the first line.
        _loop.Advance();
        var run = Play("line 1", "unknown", "choice", "line 4");
        Assert.Equal(["line 1"], _shown);

        Tap(times: 3);
        Assert.Equal(["line 1", "choice"], _shown);

        _branch = ["line 2", "line 3"];
        _game.Advance(seconds: 0.1);
        Tap(times: 2);
        Assert.Equal(["line 1", "choice", "line 2", "line 3", "line 4"], _shown);
        Assert.False(run.IsCompleted);

        Tap();
        Assert.True(ResultOf(run));
    }

    [Fact]
    public void Starting_again_during_the_last_action_starts_no_second_loop()
    {
        var first = Play("line 1");
        var second = Play("line 2", "line 3");
        Assert.Equal(["line 1"], _shown);

        Tap();
        Assert.Equal(["line 1", "line 2"], _shown);

        Tap(times: 2);
        Assert.True(ResultOf(first) && ResultOf(second));
    }

    [Theory]
    [InlineData("line")]
    [InlineData("choice")]
    [InlineData("ignores its token")]
    public void Closing_ends_any_wait_releases_its_controller_and_is_final(string action)
    {
        var run = Play(action, "line 2");

        _loop.Close();

        Assert.False(ResultOf(run));
        // A choice gets to finish its own cleanup before it is released. The action that ignores
        // its token never returns, yet its controller is released all the same.
        Assert.Equal(action == "choice" ? ["choice cleaned up", "choice released"] : [$"{action} released"], _ended);
        Assert.False(ResultOf(Play("line 3")));
        Assert.Equal([action], _shown);
    }

    [Fact]
    public void A_stopped_run_returns_false_and_leaves_the_refilled_queue_alone()
    {
        var old = Play("choice");

        Assert.True(_loop.Stop().IsCompletedSuccessfully);
        var fresh = Play("line 1");
        Tap();

        Assert.False(ResultOf(old));
        Assert.True(ResultOf(fresh));
        Assert.Equal(["choice", "line 1"], _shown);
    }

    [Fact]
    public void An_interrupted_choice_is_asked_again_once()
    {
        Play("choice", "line 3");

        _loop.Interrupt(Actions("line 1", "line 2"));
        Tap(times: 2);
        // Only the repeated choice gets this answer; the first one was interrupted while _branch
        // was still null.
        _branch = [];
        _game.Advance(seconds: 0.1);

        Assert.Equal(["choice", "line 1", "line 2", "choice", "line 3"], _shown);
    }

    [Fact]
    public void Preloading_plays_nothing_and_ends_when_the_loop_is_closed()
    {
        Assert.True(ResultOf(_loop.LoadChatAction(new Message { UID = "line" })));
        // Its preload task never completes, so only Close can end the wait, with false as the
        // result.
        var stuck = _loop.LoadChatAction(new Message { UID = "ignores its token" });
        Assert.False(stuck.IsCompleted);

        _loop.Close();

        Assert.False(ResultOf(stuck));
        Assert.Equal(["line preloaded", "ignores its token preloaded"], _shown);
    }

    [Theory]
    [InlineData("Book", true)]
    [InlineData("", true)]
    [InlineData(Book.DatesBookType, false)]
    public void The_chat_manager_runs_every_book_except_juice_bar_books(string type, bool isChat)
    {
        var bindings = new Bindings(new ContainerBuilder());

        ChatSceneInstaller.InstallBindings(bindings, new Book { Type = type });

        Assert.Equal(isChat, bindings.Types.Contains(typeof(ChatManager)));
    }

    private static IEnumerable<ChatAction> Actions(params string[] ids) => ids.Select(static id => new Message { UID = id });

    private static bool ResultOf(Task<bool> task)
    {
        // Reading Result of an unfinished task would block the test, so completion is asserted
        // first.
        Assert.True(task.IsCompleted);
        return task.Result;
    }

    private Task<bool> Play(params string[] ids)
    {
        _loop.Enqueue(Actions(ids));
        return _loop.Play();
    }

    private void Tap(int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            _loop.Advance();
            // The loop needs frames to react to the tap and to show the next action before the
            // next tap comes.
            _game.Advance(seconds: 0.1);
        }
    }

    private sealed class Controller(ChatAction action, PlayLoopTests test) : BaseChatInputActionController(action)
    {
        /// <summary>
        /// The source is never completed, so this work hangs whatever happens to the tokens.
        /// </summary>
        private readonly Task _work = action.UID == "ignores its token" ? new TaskCompletionSource().Task : Task.CompletedTask;

        public override void UpdateInputView() => test._shown.Add(ChatAction.UID);

        public override Task PreloadView()
        {
            test._shown.Add($"{ChatAction.UID} preloaded");
            return _work;
        }

        public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
        {
            await _work;
            if (ChatAction.UID != "choice")
            {
                await advance.WhenCancelled();
                return [];
            }

            await test._game.Get<IFrames>().Until(() => test._branch is not null, stop);
            test._ended.Add("choice cleaned up");
            // When the wait ends through the stop token, _branch is still null. The loop must
            // discard the line returned then; if it played it, the line would turn up in _shown.
            return [.. Actions(test._branch ?? ["returned after the stop"])];
        }

        public override void ReleaseController() => test._ended.Add($"{ChatAction.UID} released");
    }
}
