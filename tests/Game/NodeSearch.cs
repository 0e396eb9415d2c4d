namespace Kestrune.Tests;

/// <summary>For the little that a player sees but cannot read or tap.</summary>
internal static class NodeSearch
{
    /// <summary>The first of its kind in a branch.</summary>
    public static T? Find<T>(this Node branch)
        where T : Node =>
        branch as T ?? (branch as Container)?.Children.Select(Find<T>).FirstOrDefault(static found => found is not null);
}
