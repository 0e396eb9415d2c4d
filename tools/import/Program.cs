using Kestrune;
using Kestrune.Data.Settings;
using Kestrune.Manager;

// For authors: fetches sheets and content packs, and takes characters over from a spreadsheet.
try
{
    switch (args)
    {
        case ["profiles", var folder]:
            var table = Path.Combine(ContentFolder.Find(), "config", nameof(ProfilesAsset) + ".json");
            var profiles = ProfilesDownloadManager.GetSheet(folder);
            ContentTables.Write(table, new ProfilesAsset { Profiles = profiles, TableId = Path.GetFileName(Path.GetFullPath(folder)) });
            Console.WriteLine($"{profiles.ProfilesList.Count} characters are now in {table}");
            return 0;

        case ["download", var url]:
            var path = await new DownloadManager(Environment.CurrentDirectory).DownloadContentPack(url);
            Console.WriteLine(path ?? "Nothing was downloaded.");
            return path is null ? 1 : 0;

        default:
            Console.WriteLine("""
                dotnet run --project tools/import -- download https://...   stores a sheet or a content pack in the folder Temp
                dotnet run --project tools/import -- profiles FOLDER        replaces the table of characters by the sheet Profiles.csv in FOLDER
                """);
            return 1;
    }
}
catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException or HttpRequestException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
