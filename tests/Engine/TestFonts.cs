/*
 * Registers Nunito at weight 600, walking up from the test output folder until a parent contains
 * content/fonts.
 */
namespace Kestrune.Tests;

internal static class TestFonts
{
    public static void Load()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !Directory.Exists(Path.Combine(folder.FullName, "content", "fonts")))
            folder = folder.Parent;
        Fonts.Add("Nunito", 600, Path.Combine(folder!.FullName, "content", "fonts", "Nunito_600SemiBold.ttf"));
    }
}
