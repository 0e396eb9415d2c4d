/*
 * Leads the guided tour through the debug menu and the test chat, with a look at the screen after
 * each tap.
 */
namespace Kestrune.Tests;

public sealed class DebugTour : FeatureTour
{
    protected override string[] Texts => ["debug.json"];

    protected override string[] With => ["debug"];

    protected override void Walk(TourGuide guide)
    {
        guide.Game.Tap("Debug menu");
        guide.Look();
        guide.Game.Tap("Test chat");
        guide.Look();
    }
}
