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

    public static void ARScene(Bindings bindings)
    {
    }
}
