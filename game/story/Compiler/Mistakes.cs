namespace Kestrune.Compiler;

/// <summary>Collects the errors and warnings of one file, so that all are reported in one run.</summary>
internal sealed class Mistakes(string file)
{
    private const int LongestSlip = 3;

    public List<BookMistake> All { get; } = [];

    public void Add(int line, string text) => All.Add(new BookMistake(file, line, text));

    public void Warn(int line, string text) => All.Add(new BookMistake(file, line, text, IsWarning: true));

    /// <summary>Returns whether the word is known. If not, reports an error that suggests the closest match.</summary>
    /// <param name="advice">How to add a new word of this kind.</param>
    public bool Knows(int line, string kind, string word, IEnumerable<string> known, string advice = "")
    {
        var words = known.ToList();
        if (words.Contains(word))
            return true;

        var nearest = words.Select(other => (Word: other, Distance: Distance(word.ToLowerInvariant(), other.ToLowerInvariant())))
            .OrderBy(candidate => candidate.Distance)
            .FirstOrDefault();
        var meant = nearest.Word is not null && nearest.Distance <= Math.Min(LongestSlip, Math.Max(1, word.Length / 2));
        var hint = meant ? $"; did you mean \"{nearest.Word}\"?"
            : words.Count is > 0 and <= 20 ? $"; there are {string.Join(", ", words)}"
            : "";
        Add(line, $"unknown {kind} \"{word}\"{hint}{advice}");
        return false;
    }

    private static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var cost = Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1));
                diagonal = row[j];
                row[j] = cost;
            }
        }

        return row[^1];
    }
}
