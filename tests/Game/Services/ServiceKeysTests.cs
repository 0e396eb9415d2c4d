/*
 * Writes a small key file, or none, into a fresh temporary folder and checks what ServiceKeys.Read
 * makes of it and how many log entries it causes.
 */
namespace Kestrune.Tests.Services;

public sealed class ServiceKeysTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("kestrune-keys-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData("""{ "AppKey": "sesame" }""", "sesame", 0)]
    [InlineData("""{ "AppKey": sesame }""", "", 1)]
    [InlineData("""{ "AppKey": ["sesame"] }""", "", 1)]
    [InlineData(null, "", 0)]
    public void Keys_are_read_from_a_file_beside_the_content_and_never_logged(string? file, string key, int complaints)
    {
        // A missing file gives no key and no complaint; one with broken or unfitting content gives
        // one.
        if (file is not null)
            File.WriteAllText(Path.Combine(_folder.FullName, ServiceKeys.FileName), file);
        var log = new List<string>();
        Log.Listen((_, text, error) => log.Add($"{text} {error}"));

        var keys = ServiceKeys.Read(new()
        {
            ContentFolder = _folder.CreateSubdirectory("content").FullName, DataFolder = _folder.FullName, CloudFolder = _folder.FullName,
        });

        Assert.Equal(key, keys.AppKey);
        Assert.Equal(complaints, log.Count);
        // The log is joined with the text of the keys themselves, so printing them must hide the
        // key too.
        Assert.DoesNotContain("sesame", string.Concat(log) + keys);
    }
}
