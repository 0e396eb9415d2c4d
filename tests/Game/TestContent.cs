namespace Kestrune.Tests;

/// <summary>The game's real content, with temporary folders for each test.</summary>
public static class TestContent
{
    private static readonly DirectoryInfo Root = CreateRoot();

    /// <summary>An empty folder that is deleted when the test run ends, also after a failure.</summary>
    public static string NewFolder() => Root.CreateSubdirectory(Path.GetRandomFileName()).FullName;

    public static GameEnvironment Environment()
    {
        var folder = NewFolder();
        return new GameEnvironment
        {
            DataFolder = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName,
            CloudFolder = Directory.CreateDirectory(Path.Combine(folder, "cloud")).FullName,
            ContentFolder = Checkout.Content,
        };
    }

    private static DirectoryInfo CreateRoot()
    {
        var root = Directory.CreateTempSubdirectory("kestrune-tests-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => root.Delete(recursive: true);
        return root;
    }
}
