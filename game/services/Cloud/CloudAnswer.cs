namespace Kestrune.Manager;

/// <summary>
/// What a cloud service says when it is asked for something. "There is nothing" and "nobody knows" are two answers:
/// only after the first may anything be written in that place.
/// </summary>
public readonly record struct CloudAnswer<T>(bool Succeeded, T? Value)
    where T : class
{
    public static CloudAnswer<T> Unknown => default;

    public static CloudAnswer<T> Nothing => new(true, null);
}
