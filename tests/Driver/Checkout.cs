using System.Reflection;

namespace Kestrune.Testing;

/// <summary>Where the game's files lie. Known since the driver was built, so tests can live and run in any folder.</summary>
public static class Checkout
{
    public static string Root { get; } = Path.GetFullPath(
        typeof(Checkout).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static entry => entry.Key == nameof(Checkout)).Value!);

    public static string Content { get; } = Path.Combine(Root, "content");
}
