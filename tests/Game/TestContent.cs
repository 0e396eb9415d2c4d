using Kestrune.Testing;

namespace Kestrune.Tests;

/// <summary>The game's own content, with folders for this test alone.</summary>
public static class TestContent
{
    public static GameEnvironment Environment()
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-").FullName;
        return new GameEnvironment
        {
            DataFolder = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName,
            CloudFolder = Directory.CreateDirectory(Path.Combine(folder, "cloud")).FullName,
            ContentFolder = Checkout.Content,
        };
    }
}
