using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>Binds the services of the Profile tab. The page itself is bound with the other tabs.</summary>
internal sealed class ProfileFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.AddLazy<LinkOpener>();
        bindings.AddLazy<LogViewer>();
        bindings.AddLazy<PhotoPicker>();
        bindings.AddLazy<SupportMail>();
        bindings.Add<TextPagePopupController>();
    }

    public override void MainScene(Bindings bindings) => bindings.Add<SettingsController>();
}
