/*
 * Keeps its toggles exclusive: a toggle asks Allows before it changes, then has TurnOffOthers
 * switch the rest off before it turns on.
 */
namespace Kestrune.Engine;

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    private readonly List<Toggle> _toggles = [];

    /// <summary>Allows turning the selected toggle off.</summary>
    public bool AllowNone { get; set; }

    public Toggle? Selected => _toggles.Find(static toggle => toggle.On);

    /// <summary>
    /// Without AllowNone, a toggle can be turned off only while another one is on.
    /// </summary>
    internal bool Allows(Toggle toggle, bool on) => on || AllowNone || _toggles.Exists(other => other != toggle && other.On);

    internal void TurnOffOthers(Toggle toggle)
    {
        // Loops over a copy, because change listeners may join or leave the group meanwhile.
        foreach (var other in _toggles.ToArray())
        {
            if (other != toggle && other.On)
                other.TurnOffForGroup();
        }
    }

    internal void Join(Toggle toggle)
    {
        _toggles.Add(toggle);
        if (toggle.On)
            TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => _toggles.Remove(toggle);
}
