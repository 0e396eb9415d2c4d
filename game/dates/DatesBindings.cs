namespace Kestrune;

/// <summary>What the dates add to the run and to their scenes.</summary>
internal static class DatesBindings
{
    public static void Project(Bindings bindings)
    {
    }

    public static void MainScene(Bindings bindings)
    {
    }

    public static void ChatScene(Bindings bindings)
    {
    }

    /// <summary>Binds the manager that runs the Chat scene for a book of three-person dates, in place of the chat's.</summary>
    public static void DatesBookManager(Bindings bindings) => bindings.Add<TripleDateManager>();

    public static void ARScene(Bindings bindings)
    {
    }
}
