/*
 * Registers the wheel's classes by scope: the popup controllers for the project, one badge for the
 * main scene and another for the chat scene.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class WheelFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<WheelAdsFreeEnergyPopupController>();
        bindings.Add<WheelGamePopupController>();
        bindings.Add<WheelUnlockedPopupController>();
    }

    public override void MainScene(Bindings bindings) => bindings.AddBadge<WheelBadge>();

    public override void ChatScene(Bindings bindings) => bindings.Add<WheelChatBadge>();
}
