/*
 * Gives a test the checkout's content together with data and cloud folders of its own. The content
 * folder is found once and shared, while each call of Environment creates new folders, so saves of
 * different tests don't mix.
 */
namespace Kestrune.Tests;

/// <summary>The game's own content, with folders for this test alone.</summary>
public static class TestContent
{
    public static string Folder { get; } = FindFolder();

    public static GameEnvironment Environment()
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-").FullName;
        return new GameEnvironment
        {
            DataFolder = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName,
            CloudFolder = Directory.CreateDirectory(Path.Combine(folder, "cloud")).FullName,
            ContentFolder = Folder,
        };
    }

    private static string FindFolder()
    {
        var folder = AppContext.BaseDirectory;
        // Climbs from the test binaries to the folder with the solution file. Above the root
        // GetDirectoryName gives null, which ends the search with an exception.
        while (!File.Exists(Path.Combine(folder, "Kestrune.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside the checkout.");
        return Path.Combine(folder, "content");
    }
}
