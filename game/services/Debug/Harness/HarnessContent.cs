using PlaceholderText;

namespace Kestrune.DebugTools;

/// <summary>The random texts and prices of both harnesses.</summary>
internal static class HarnessContent
{
    public const string FreePrice = "free";
    public const int CharacterLines = 1;
    public const int ScriptLines = 2;
    public const int Narration = 3;

    private static readonly string[] Prices = [FreePrice, "coins1", "coins2", "coins3", "coins4", "coins5", "gift1", "gift2", "gift3", "gift4", "gift5"];

    public static string RandomPrice(Random random) => Prices.RandomElement(random);

    /// <summary>Adds a random sentence to the open book and returns its index. Both word counts can occur.</summary>
    public static int AddText(this ProgressManager progressManager, int source, int fewestWords, int mostWords) =>
        progressManager.AddDebugLocalization(Generate.Sentence(fewestWords, mostWords + 1, source));
}
