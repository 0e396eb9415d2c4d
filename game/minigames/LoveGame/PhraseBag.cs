namespace Kestrune.Controllers;

/// <summary>Draws every phrase once before any comes again, and never the same one twice in a row while there is another.</summary>
public sealed class PhraseBag(IReadOnlyList<string> phrases, Random random)
{
    private readonly List<string> _bag = [];
    private string _lastPhraseUsed = "";

    /// <summary>Empty if there are no phrases.</summary>
    public string Draw()
    {
        if (_bag.Count == 0)
            _bag.AddRange(phrases);

        var others = _bag.FindAll(key => key != _lastPhraseUsed);
        if (others.Count > 0)
            _lastPhraseUsed = others[random.Next(others.Count)];
        _bag.Remove(_lastPhraseUsed);
        return _lastPhraseUsed;
    }
}
