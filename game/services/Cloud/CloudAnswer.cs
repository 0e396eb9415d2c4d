namespace Kestrune.Manager;

/// <summary>The result of a cloud read. It separates "no data" from "the request failed": only after the first is it safe to write to that path.</summary>
public readonly record struct CloudAnswer<T>(bool Succeeded, T? Value)
    where T : class
{
    public static CloudAnswer<T> Unknown => default;

    public static CloudAnswer<T> Nothing => new(true, null);
}
