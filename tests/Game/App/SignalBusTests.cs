/*
 * Checks the order and the lifetime of handlers on SignalBus. Handlers write into _heard, so the
 * list shows who was called and when. A child bus made with CreateChild hears signals fired on its
 * parent until it is disposed.
 */
namespace Kestrune.Tests.App;

public sealed class SignalBusTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Handlers_are_called_in_the_order_of_subscription_even_if_one_unsubscribes_itself()
    {
        var bus = new SignalBus();
        bus.Subscribe<LoadDataServer>(First);
        bus.Subscribe<LoadDataServer>(_ => _heard.Add("second"));

        bus.Fire(new LoadDataServer());
        bus.Fire<LoadDataServer>();
        bus.Unsubscribe<LoadDataServer>(First);
        bus.Fire<OpenSettingsTab>();

        // The first Fire calls "first" and "second"; the "late" handler, added during that call,
        // has to wait. The second Fire calls "second" and "late". Unsubscribing First again and
        // firing a signal without handlers do nothing.
        Assert.Equal(["first", "second", "second", "late"], _heard);

        void First(LoadDataServer signal)
        {
            _heard.Add("first");
            bus.Unsubscribe<LoadDataServer>(First);
            bus.Subscribe<LoadDataServer>(_ => _heard.Add("late"));
        }
    }

    [Fact]
    public void Handlers_of_a_scene_that_an_earlier_handler_has_disposed_are_skipped()
    {
        var game = new SignalBus();
        var scene = game.CreateChild();
        // Disposing happens in the middle of Fire, so the next handler of the scene must be
        // skipped although it was subscribed when the signal was fired.
        scene.Subscribe<LoadDataServer>(scene.Dispose);
        scene.Subscribe<LoadDataServer>(() => _heard.Add("scene"));
        game.Subscribe<LoadDataServer>(() => _heard.Add("game"));

        game.Fire<LoadDataServer>();

        Assert.Equal(["game"], _heard);
    }

    [Fact]
    public void The_bus_of_a_disposed_scene_receives_nothing_but_can_still_fire()
    {
        var game = new SignalBus();
        var scene = game.CreateChild();
        game.Subscribe<ShowJuiceBarPopupSignal>(_ => _heard.Add("game"));
        scene.Subscribe<ShowJuiceBarPopupSignal>(_ => _heard.Add("scene"));
        game.Fire<ShowJuiceBarPopupSignal>();

        scene.Dispose();
        // The disposed scene's own handler stays silent, but the signal still reaches the parent,
        // which adds the last "game".
        scene.Fire<ShowJuiceBarPopupSignal>();

        Assert.Equal(["game", "scene", "game"], _heard);
    }
}
