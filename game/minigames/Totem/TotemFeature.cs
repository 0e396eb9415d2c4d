using Kestrune.Controllers;

namespace Kestrune;

internal sealed class TotemFeature : Feature
{
    public override void MainScene(Bindings bindings) => bindings.AddBadge<TotemBadge>();
}
