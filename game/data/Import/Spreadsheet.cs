using System.Text;

namespace Kestrune.Data;

/// <summary>An exported spreadsheet: a folder with a CSV file for each sheet.</summary>
public static class Spreadsheet
{
    public static Dictionary<string, Sheet> Read(string folder) => Directory.EnumerateFiles(folder, "*.csv")
        .ToDictionary(static file => Path.GetFileNameWithoutExtension(file), static file => Sheet.Parse(File.ReadAllText(file)));
}

/// <summary>A sheet whose columns are addressed by the titles in its first row.</summary>
public sealed class Sheet
{
    private readonly List<List<string>> _rows;
    private readonly Dictionary<string, int> _columns = [];

    private Sheet(List<List<string>> rows)
    {
        _rows = rows;
        foreach (var (column, title) in rows.FirstOrDefault([]).Index())
            _columns.TryAdd(title.Trim(), column);
    }

    /// <summary>Rows below the titles.</summary>
    public int RowCount => Math.Max(0, _rows.Count - 1);

    /// <summary>Row 0 is the first row below the titles. Cells beyond the end of a short row are empty.</summary>
    public string Cell(string title, int row) => _columns.TryGetValue(title, out var column)
        ? _rows[row + 1].ElementAtOrDefault(column) ?? ""
        : throw new InvalidDataException($"The sheet has no column \"{title}\".");

    /// <summary>Cells may be quoted; a quoted one may hold commas, line breaks and doubled quotes.</summary>
    public static Sheet Parse(string text)
    {
        var rows = new List<List<string>>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;

        for (var i = 0; i < text.Length; i++)
        {
            var sign = text[i];
            if (quoted && sign == '"' && i + 1 < text.Length && text[i + 1] == '"')
            {
                cell.Append('"');
                i++;
            }
            else if (sign == '"')
                quoted = !quoted;
            else if (quoted || sign is not (',' or '\n' or '\r'))
                cell.Append(sign);
            else if (sign == ',')
                EndCell();
            else if (sign == '\n')
                EndRow();
        }

        EndRow();
        return new Sheet(rows);

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow()
        {
            EndCell();

            // Skip empty lines, such as the one at the end of the file.
            if (row.Exists(static content => content.Length > 0))
                rows.Add(row);
            row = [];
        }
    }
}
