/*
 * Registers the room date scene's view, controllers and AR services, mostly as eager singletons
 * that are created with the scope and get their lifecycle hooks in the order of binding.
 */
using Autofac;
using Kestrune.AR;
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Factory;
using Kestrune.Views;

namespace Kestrune;

/// <summary>The bindings of the room date scene.</summary>
internal static class ARSceneInstaller
{
    public static void InstallBindings(Bindings bindings)
    {
        bindings.Add<SimulatedARSession>();
        bindings.Add<ARDeviceSupport>();
        bindings.Add<DateARView>();
        // Resolves to the same DateARView singleton, so no second view is made.
        bindings.Add<DateWindow>(static container => container.Resolve<DateARView>());
        bindings.Add<NarrationSpacer>();
        bindings.Add<ARController>();
        bindings.Add<RoomController>();
        bindings.Add<ZoomARPerson>();
        bindings.Add<ARTutorialController>();
        bindings.Add<ARWarningMessagePopupController>();
        bindings.Add<ARTutorialLightPopupController>();
        bindings.Add<ARTutorialFindCharacterPopupController>();
        bindings.Add<ExitVipDatePopupController>();
        bindings.Add<DateARActionControllerFactory>();
        // Transient, unlike the others: each request makes a new controller, which the container
        // does not dispose.
        bindings.AddMany(DateARActionControllerFactory.Table.ControllerTypes);
        bindings.Add<DateARController>();
    }
}
