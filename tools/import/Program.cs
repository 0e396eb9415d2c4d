/*
 * Runs one job per call, chosen by the shape of the argument list, and reports by exit code: 0
 * when it is done, 1 for an unknown command, an empty download or an expected failure. The
 * profiles job turns a sheet into the config table, and download only stores what it fetches. The
 * other jobs go to SettingsDataTools, which is set up on the balance folder before the command is
 * looked at.
 */
using System.Text.Json;
using Kestrune;
using Kestrune.Data.Settings;
using Kestrune.Manager;

// For authors: fetches sheets and content packs, takes characters over from a spreadsheet, and rebuilds balance tables.
var tables = new SettingsDataTools(Path.Combine(ContentFolder.Find(), "balance"));
try
{
    // A pattern fits only the exact number of words: levels without a file, or with one word too
    // many, falls through to the help text and returns 1.
    switch (args)
    {
        case ["profiles", var folder]:
            var table = Path.Combine(ContentFolder.Find(), "config", nameof(ProfilesAsset) + ".json");
            // Read before anything is written, so a sheet that fails to load leaves the present
            // table as it was.
            var profiles = ProfilesDownloadManager.GetSheet(folder);
            // The full path is taken first so that a relative folder gets its real name: "."
            // inside /data/sheet gives the id sheet.
            ContentTables.Write(table, new ProfilesAsset { Profiles = profiles, TableId = Path.GetFileName(Path.GetFullPath(folder)) });
            Console.WriteLine($"{profiles.ProfilesList.Count} characters are now in {table}");
            return 0;

        case ["download", var url]:
            var path = await new DownloadManager(Environment.CurrentDirectory).DownloadContentPack(url);
            Console.WriteLine(path ?? "Nothing was downloaded.");
            return path is null ? 1 : 0;

        case ["levels", var file]:
            // The file is read whole before the tables are touched, so a missing file changes
            // nothing.
            tables.LoadLevels(File.ReadAllText(file));
            return 0;

        case ["level-rewards"]:
            tables.UpdateLevelsRewards();
            return 0;

        case ["swap-level-rewards"]:
            tables.SwapRewards();
            return 0;

        case ["no-level-gifts"]:
            tables.RemovePresents();
            return 0;

        case ["trophies", var file]:
            tables.LoadTrophies(File.ReadAllText(file));
            return 0;

        case ["trophy-rewards"]:
            // The generator has no fixed seed, so two runs on the same table can give different
            // rewards.
            tables.UpdateTrophyRewards(new Random());
            return 0;

        case ["no-trophy-gifts"]:
            tables.ChangeGiftsRewards();
            return 0;

        case ["popularity"]:
            tables.ConvertDecks();
            return 0;

        case ["league-rewards"]:
            tables.CopyDailyRewards();
            return 0;

        default:
            Console.WriteLine("""
                dotnet run --project tools/import -- download https://...   stores a sheet or a content pack in the folder Temp
                dotnet run --project tools/import -- profiles FOLDER        replaces the table of characters by the sheet Profiles.csv in FOLDER
                dotnet run --project tools/import -- levels FILE            replaces the table of levels by the JSON list in FILE
                dotnet run --project tools/import -- level-rewards          works out anew what each level needs and pays
                dotnet run --project tools/import -- swap-level-rewards     pays gifts where levels pay coins, and coins where they pay gifts
                dotnet run --project tools/import -- no-level-gifts         takes the gifts out of the levels' rewards
                dotnet run --project tools/import -- trophies FILE          replaces the table of trophies by the JSON list in FILE
                dotnet run --project tools/import -- trophy-rewards         pays coins or gifts where trophies pay energy
                dotnet run --project tools/import -- no-trophy-gifts        pays coins where trophies pay gifts
                dotnet run --project tools/import -- popularity             makes the first deck of each gender its order of popularity
                dotnet run --project tools/import -- league-rewards         takes the gifts out of the league's rewards
                """);
            return 1;
    }
}
catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException or HttpRequestException or JsonException)
{
    // The failures listed in the filter, such as a missing file, malformed JSON or a failed
    // request, show only their message. Other exceptions pass through with their stack trace.
    Console.Error.WriteLine(error.Message);
    return 1;
}
