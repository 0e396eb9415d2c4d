namespace Kestrune.Tests;

/// <summary>Finds nodes that are visible but have no text and cannot be tapped.</summary>
internal static class NodeSearch
{
    /// <summary>The first node of this type in the subtree.</summary>
    public static T? Find<T>(this Node branch)
        where T : Node =>
        branch as T ?? (branch as Container)?.Children.Select(Find<T>).FirstOrDefault(static found => found is not null);
}
