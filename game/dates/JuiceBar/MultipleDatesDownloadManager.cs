/*
 * Converts each row of the "Profiles" sheet into one offer. The row order matters, because
 * JuiceBarOffer takes the first entry as the pair of women and the second as the pair of men.
 */
using System.Globalization;

namespace Kestrune.Manager;

/// <summary>For authors: turns the sheet "Profiles" into the juice bar's offers, in the order of its rows.</summary>
public static class MultipleDatesDownloadManager
{
    public static MultipleDatesCollection GetSheet(string spreadsheetFolder) => GetProfilesList(Spreadsheet.Read(spreadsheetFolder));

    /// <exception cref="FormatException">A level is not a whole number.</exception>
    public static MultipleDatesCollection GetProfilesList(IReadOnlyDictionary<string, Sheet> sheets)
    {
        if (!sheets.TryGetValue("Profiles", out var sheet))
            throw new InvalidDataException("The spreadsheet has no sheet \"Profiles\".");

        return new() { DatesData = [.. Enumerable.Range(0, sheet.RowCount).Select(row => ReadOffer(sheet, row))] };
    }

    /// <summary>
    /// An unreadable flag becomes false and an unreadable count 0, but levels are parsed strictly.
    /// Empty parts are dropped from the persons, so "a;b;" gives two, whereas "3;5;" in the levels
    /// throws on its empty last part.
    /// </summary>
    private static MultipleDatesData ReadOffer(Sheet sheet, int row) => new()
    {
        BookId = sheet.Cell("book_bundle_id", row),
        IsLgbt = bool.TryParse(sheet.Cell("is_lgbt", row), out var isLgbt) && isLgbt,
        Gender = sheet.Cell("gender", row),
        PersonsCount = int.TryParse(sheet.Cell("persons_count", row), CultureInfo.InvariantCulture, out var count) ? count : 0,
        PersonsBundleId = [.. sheet.Cell("persons", row).Split(';', StringSplitOptions.RemoveEmptyEntries)],
        LevelReq = [.. sheet.Cell("dates_levels", row).Split(';').Select(static level => int.Parse(level, CultureInfo.InvariantCulture))],
    };
}
