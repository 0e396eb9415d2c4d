/*
 * Puts a SafeArea panel into the stage header and checks its size and the insets it reports, with
 * the safe area first kept and then ignored.
 */
using Kestrune.Views;

namespace Kestrune.Tests.App;

public sealed class SafeAreaTests
{
    [Fact]
    public void The_top_inset_is_kept_and_reported_in_reference_units_and_the_bottom_one_is_ignored()
    {
        using var game = GameDriver.Start();
        var stage = game.Get<Stage>();
        var (panel, reported) = (new SafeArea(), new List<float>());
        panel.SafeAreaHeightEvent += inset => reported.Add(MathF.Round(inset, 1));
        stage.SafeArea = new(0, stage.Size.Y / 10, 0, 30);
        stage.Header.Add(panel);
        game.Advance(seconds: 0.1);
        Assert.Equal(stage.Size.Y * 0.9f, panel.Size.Y, 1f);

        panel.IgnoreSafeArea = true;
        game.Advance(seconds: 0.1);
        Assert.Equal(stage.Size, panel.Size);
        // 81.2 is a tenth of 812, the stage's height; 0 follows once the inset is ignored.
        Assert.Equal([81.2f, 0], reported);
    }
}
