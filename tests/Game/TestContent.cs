namespace Kestrune.Tests;

/// <summary>The game's real content, with temporary folders for each test.</summary>
public static class TestContent
{
    private static readonly DirectoryInfo Root = CreateRoot();

    /// <summary>An empty folder that is deleted when the test run ends, also after a failure.</summary>
    public static string NewFolder() => Root.CreateSubdirectory(Path.GetRandomFileName()).FullName;

    /// <summary>A copy of the content that a test can change between two starts, as an update of the game does.</summary>
    public static string Copy()
    {
        var copy = NewFolder();
        foreach (var file in Directory.EnumerateFiles(Checkout.Content, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(copy, Path.GetRelativePath(Checkout.Content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }

        return copy;
    }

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
