namespace Kestrune.Tests.App;

public sealed class SignalBusTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Everybody_hears_in_the_order_of_subscribing_also_who_leaves_meanwhile()
    {
        var bus = new SignalBus();
        bus.Subscribe<LoadDataServer>(First);
        bus.Subscribe<LoadDataServer>(_ => _heard.Add("second"));

        bus.Fire(new LoadDataServer());
        bus.Fire<LoadDataServer>();
        bus.Unsubscribe<LoadDataServer>(First);
        bus.Fire<OpenSettingsTab>();

        Assert.Equal(["first", "second", "second", "late"], _heard);

        void First(LoadDataServer signal)
        {
            _heard.Add("first");
            bus.Unsubscribe<LoadDataServer>(First);
            bus.Subscribe<LoadDataServer>(_ => _heard.Add("late"));
        }
    }

    [Fact]
    public void A_scene_that_an_earlier_handler_drops_does_not_hear_the_rest_of_that_signal()
    {
        var game = new SignalBus();
        var scene = game.CreateChild();
        scene.Subscribe<LoadDataServer>(scene.Dispose);
        scene.Subscribe<LoadDataServer>(() => _heard.Add("scene"));
        game.Subscribe<LoadDataServer>(() => _heard.Add("game"));

        game.Fire<LoadDataServer>();

        Assert.Equal(["game"], _heard);
    }

    [Fact]
    public void A_scene_that_has_gone_hears_nothing_but_can_still_ask()
    {
        var game = new SignalBus();
        var scene = game.CreateChild();
        game.Subscribe<ShowJuiceBarPopupSignal>(_ => _heard.Add("game"));
        scene.Subscribe<ShowJuiceBarPopupSignal>(_ => _heard.Add("scene"));
        game.Fire<ShowJuiceBarPopupSignal>();

        scene.Dispose();
        scene.Fire<ShowJuiceBarPopupSignal>();

        Assert.Equal(["game", "scene", "game"], _heard);
    }
}
