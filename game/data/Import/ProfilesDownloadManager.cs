/*
 * Builds character records from a folder of CSV files, one for each row below the titles. GetSheet
 * loads the folder and hands the sheets to GetProfilesList, which also accepts sheets already in
 * memory. ReadProfile looks up each cell by its column title, so the order of the columns doesn't
 * matter.
 */
using System.Globalization;

namespace Kestrune.Manager;

/// <summary>Turns the sheet "Profiles" into characters.</summary>
public static class ProfilesDownloadManager
{
    public static Profiles GetSheet(string spreadsheetFolder) => GetProfilesList(Spreadsheet.Read(spreadsheetFolder));

    public static Profiles GetProfilesList(IReadOnlyDictionary<string, Sheet> sheets)
    {
        if (!sheets.TryGetValue("Profiles", out var sheet))
            throw new InvalidDataException("The spreadsheet has no sheet \"Profiles\".");

        return new Profiles { ProfilesList = [.. Enumerable.Range(0, sheet.RowCount).Select(row => ReadProfile(sheet, row))] };
    }

    /// <summary>
    /// A missing column throws InvalidDataException, but an empty cell reads as "". Languages are
    /// split without trimming: "en;fr" gives two entries, an empty cell one empty entry. Any
    /// non-blank text sets IsNew or HasBarDate, and a rarity that isn't an integer becomes 0.
    /// </summary>
    private static ProfileData ReadProfile(Sheet sheet, int row) => new()
    {
        ProfileName = sheet.Cell("profile_name", row),
        ProfilePic = sheet.Cell("profile_pic", row),
        ChatPic = sheet.Cell("chat_pic", row),
        ZodiacSign = sheet.Cell("zodiac_sign", row),
        ProfileDescriptionSmall = sheet.Cell("profile_description_small", row),
        ProfileDescriptionBig = sheet.Cell("profile_description_big", row),
        Languages = [.. sheet.Cell("languages", row).Split(';')],
        BundleId = sheet.Cell("book_bundle_id", row),
        Gender = sheet.Cell("gender", row),
        ARDate = sheet.Cell("ar_date", row),
        ProfileType = sheet.Cell("profile_type", row),
        Gifts = sheet.Cell("gifts", row),
        GiftsEvent = sheet.Cell("giftsEvent", row),
        GiftsType = sheet.Cell("gifts_type", row),
        IsNew = !string.IsNullOrWhiteSpace(sheet.Cell("is_new", row)),
        HasBarDate = !string.IsNullOrWhiteSpace(sheet.Cell("triple_date", row)),
        Rarity = int.TryParse(sheet.Cell("rarity", row), CultureInfo.InvariantCulture, out var rarity) ? rarity : 0,
    };
}
