namespace Kestrune;

/// <summary>What the game data adds to the run.</summary>
internal static class DataBindings
{
    /// <summary>The settings records: balance tables, profiles, languages, links.</summary>
    public static void Settings(Bindings bindings)
    {
    }

    public static void Project(Bindings bindings)
    {
    }
}
