namespace Kestrune.Controllers;

/// <summary>Leads a new player through the first session.</summary>
public sealed class TutorialController(SignalBus signalBus)
{
    public Task StartTutorial()
    {
        signalBus.Fire(new SwitchTabSignal { MenuTab = MenuTabs.Match });
        return Task.CompletedTask;
    }
}
