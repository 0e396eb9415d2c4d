/*
 * Records the change events of toggles as text, in the order they are raised, and compares that
 * list with what a run of changes should announce, alone and in a ToggleGroup.
 */
namespace Kestrune.Tests;

public sealed class ToggleTests
{
    private readonly List<string> _events = [];

    [Fact]
    public void Changes_from_code_raise_the_event_unless_they_are_silent()
    {
        var toggle = NewToggle("a");
        toggle.On = true;
        toggle.On = true;
        toggle.SetSilently(false);
        // The silent change has already turned it off, so this raises nothing.
        toggle.On = false;
        toggle.On = true;

        Assert.Equal(["a on", "a on"], _events);
    }

    /// <summary>
    /// Turning b on switches a off first; without AllowNone the last toggle refuses to go off, so b
    /// stays selected.
    /// </summary>
    [Theory]
    [InlineData(false, "a on|a off|b on", true)]
    [InlineData(true, "a on|a off|b on|b off", false)]
    public void At_most_one_toggle_of_a_group_is_on(bool allowNone, string events, bool lastStaysOn)
    {
        var group = new ToggleGroup { AllowNone = allowNone };
        var (a, b) = (NewToggle("a", group), NewToggle("b", group));
        a.On = true;
        b.On = true;
        b.On = false;

        Assert.Equal(events, string.Join("|", _events));
        Assert.Equal(lastStaysOn ? b : null, group.Selected);
    }

    private Toggle NewToggle(string name, ToggleGroup? group = null)
    {
        var toggle = new Toggle { Group = group };
        toggle.ChangeEvent += on => _events.Add($"{name} {(on ? "on" : "off")}");
        return toggle;
    }
}
