using Kestrune.Controllers;

namespace Kestrune;

internal sealed class TrophiesFeature : Feature
{
    public override void Project(Bindings bindings) => bindings.Add<TrophyManager>();

    public override void MainScene(Bindings bindings) => bindings.AddBadge<TrophyBadge>();
}
