using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>Named text outlines, used in markup as &lt;material="Outline White"&gt;.</summary>
public static class TextMaterials
{
    private static readonly ConcurrentDictionary<string, Outline> Outlines = new(StringComparer.OrdinalIgnoreCase);

    public static void Add(string name, Outline outline) => Outlines[name] = outline;

    public static Outline? Find(string name) => Outlines.GetValueOrDefault(name);
}
