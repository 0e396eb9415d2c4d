/*
 * Registers the juice bar's offer and the waiting popup for the whole project, and the date view
 * with its action controllers for the chat scene.
 */
using Autofac;
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune;

/// <summary>Dates on the full-screen view of the chat's scene.</summary>
internal sealed class DatesFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<JuiceBarOffer>();
        bindings.Add<WaitDatePopupController>();
    }

    public override void ChatScene(Bindings bindings)
    {
        bindings.Add<DateView>();
        // Whoever asks for a DateWindow gets the scene's DateView.
        bindings.Add<DateWindow>(static scene => scene.Resolve<DateView>());
        bindings.Add<NarrationSpacer>();
        // The types come from the factory's own table, so both stay in step.
        bindings.AddMany(DateActionControllerFactory.Table.ControllerTypes);
        bindings.Add<DateActionControllerFactory>();
    }
}
