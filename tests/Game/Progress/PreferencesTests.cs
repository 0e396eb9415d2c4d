/*
 * Sets preferences of several kinds in one ProgressGame, then reads them in a second one on the
 * same data folder. Disposing the first flushes its file writer, so the second has to get the
 * values from disk. Another test starts on a preferences file that does not parse and expects
 * first-launch state.
 */
namespace Kestrune.Tests.Progress;

public sealed class PreferencesTests
{
    [Fact]
    public void Preferences_keep_their_kinds_over_a_restart()
    {
        var environment = TestContent.Environment();
        var evening = new DateTime(2026, 5, 12, 19, 30, 0, DateTimeKind.Utc);
        using (var before = new ProgressGame(environment))
        {
            PreferencesWrapper.SetFloat("minutes", 2);
            PreferencesWrapper.SetInt64("large", -5_000_000_000);
            PreferencesWrapper.SetDateTime("evening", evening);
            PreferencesWrapper.SetStringList("names", ["a", "", "b"]);
            PreferencesWrapper.SetString("flags", "1021");
            PreferencesWrapper.SetString("first_launch", "true");
            PreferencesWrapper.SetInt("unsigned_lowBits", -1);
            PreferencesWrapper.SetInt("unsigned_highBits", 0);
            before.RunFrame();
        }

        using var later = new ProgressGame(environment);
        Assert.Equal(2f, PreferencesWrapper.GetFloat("minutes"));
        Assert.Equal(-5_000_000_000, PreferencesWrapper.GetInt64("large"));
        Assert.Equal(evening, PreferencesWrapper.GetDateTime("evening", default));
        // The empty entry is dropped, so three names come back as two.
        Assert.Equal(["a", "b"], PreferencesWrapper.GetStringList("names"));
        // Each digit is one flag: 0 reads as false, and 2 counts as true just like 1.
        Assert.Equal([true, false, true, true], PreferencesWrapper.GetBoolList("flags"));
        Assert.False(PreferencesManager.IsAppFirstLaunch);
        // Low half 0xFFFFFFFF and high half 0 join to 4294967295; extending the sign of the low
        // half would give -1.
        Assert.Equal(uint.MaxValue, PreferencesWrapper.GetInt64("unsigned"));

        PreferencesWrapper.Clear();
        Assert.True(PreferencesManager.IsAppFirstLaunch);
        Assert.False(PreferencesWrapper.Exists("minutes"));
    }

    [Fact]
    public void Damaged_preferences_are_kept_aside()
    {
        var environment = TestContent.Environment();
        File.WriteAllText(Path.Combine(environment.DataFolder, "preferences.json"), "{\"first_launch\":");

        using var game = new ProgressGame(environment);
        game.Pause();

        Assert.True(PreferencesManager.IsAppFirstLaunch);
        Assert.True(File.Exists(game.PathOf("preferences.json.bad")));
    }
}
