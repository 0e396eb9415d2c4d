using System.Reflection;

namespace Kestrune.Testing;

/// <summary>The paths of the source checkout. They are fixed at build time, so tests can run from any folder.</summary>
public static class Checkout
{
    public static string Root { get; } = Path.GetFullPath(
        typeof(Checkout).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static entry => entry.Key == nameof(Checkout)).Value!);

    public static string Content { get; } = Path.Combine(Root, "content");
}
