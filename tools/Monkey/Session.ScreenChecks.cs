using System.Text.Json;
using System.Text.RegularExpressions;

namespace Kestrune.Monkey;

/// <summary>Checks for logged errors, bad texts and dead ends.</summary>
public sealed partial class Session
{
    private const double DeadEndSeconds = 60;
    private const double SecondsBeforeSeekingMenu = 480;
    private const double SecondsToReachMenu = SecondsBeforeSeekingMenu + 300;

    private static readonly ILookup<string, string> LanguagesOfText = (
        from file in Directory.GetFiles(Path.Combine(Checkout.Content, "texts"), "*.json")
        from key in JsonElement.Parse(File.ReadAllText(file)).EnumerateObject()
        from translation in key.Value.EnumerateObject()
        select translation).ToLookup(static translation => translation.Value.GetString() ?? "", static translation => translation.Name);

    private readonly Dictionary<string, (double Since, int Looks)> _misfits = [];
    private int _errorsSeen;
    private double _lastInMenu;
    private string _languageBeforeCover = "";

    private IEnumerable<Node> Covers => _stage.Curtain.Children.Where(static cover => cover.Active);

    private bool IsCovered => Covers.Any(static cover => cover.Solid);

    /// <summary>After a long time away from the menu the player presses back until it is reached.</summary>
    private bool IsSeekingMenu => Now - _lastInMenu > SecondsBeforeSeekingMenu;

    private void CheckScreen()
    {
        CheckErrors();
        if (!_game.IsRunning)
            return;

        RecordScreen();
        if (_random.Next(200) == 0)
            Render();
        CheckTexts();
        CheckWayToMenu();
    }

    /// <summary>Notes the scene, popups and covers for the report, and draws each when it is first met.</summary>
    private void RecordScreen()
    {
        if (!_game.IsRunning)
            return;

        if (!IsCovered)
            _languageBeforeCover = _game.Get<Data.Settings.GameLanguages>().GetLanguageCode(_game.Get<Translations>().CurrentLanguage);
        if (_result.Scenes.Add(_game.Scene) | _game.Popups.Concat(Covers.Select(static cover => cover.GetType().Name)).Count(_result.Popups.Add) > 0)
            Render();
    }

    private void CheckErrors()
    {
        var errors = _game.Errors;

        // The debug tools log their notices as errors.
        var hasDebugTools = options.With.Contains("debug");
        foreach (var error in errors.Skip(_errorsSeen).Where(error => !hasDebugTools || !error.StartsWith(DebugTools.DebugLog.Prefix, StringComparison.Ordinal)))
            ReportFault("error", KeyOf(error), error);
        _errorsSeen = errors.Count;
    }

    private void CheckTexts()
    {
        // These pages show lines of the log, which name texts by their keys.
        if (_game.Popups is [.., "LogViewPopup" or "DebugPage"])
            return;

        // Braces that the random player typed itself are not placeholders.
        var texts = _game.Texts;
        foreach (var text in texts.Where(static text => RawText().IsMatch(text.Replace("{0}{1}{", "").Replace("}{name}", ""))))
            ReportFault("raw text", $"{Screen}: {RawText().Match(text).Value}", text);

        // Only in the menu and its popups: a story may be read in another language. One text alone may be a line of a story, or the same by chance.
        // An advert keeps the language that it was opened in, also when a long pause has put the menu behind it. The debug menu is in English.
        string[] expected = [_progress.LanguageCode, IsCovered ? _languageBeforeCover : _game.Popups.Contains(DebugMenu) ? "en" : ""];
        var foreign = texts.Where(text => LanguagesOfText[text].Any() && !LanguagesOfText[text].Intersect(expected).Any()).ToArray();

        // A chat's popup is still fading out when its button has led to the menu.
        if (_game.Scene == "Menu" && foreign.Length > 1 && IsSettled && !_game.Get<PopupManager>().Windows.Any(static popup => popup.Closing))
            ReportFault("wrong language", Screen, $"The player's is {_progress.LanguageCode}: {string.Join(" | ", foreign)}");

        // A text may overflow during an animation. Only a lasting misfit counts, seen more than twice, because a title can slide in and out between two looks.
        var misfits = _game.Misfits.Where(misfit => !IsExcerpt(misfit) && !IsFrameCounterOverText(misfit)).ToArray();
        foreach (var gone in _misfits.Keys.Except(misfits).ToArray())
            _misfits.Remove(gone);
        foreach (var misfit in misfits)
        {
            var (since, looks) = _misfits.GetValueOrDefault(misfit, (Now, 0));
            _misfits[misfit] = (since, looks + 1);
            if (Now - since > 2.5 && looks >= 2)
                ReportFault("misfit", $"{Screen}: {Digits().Replace(misfit, "#")}", misfit);
        }
    }

    /// <summary>Cut off on purpose: the overlong typed word, the test chat's random sentences, and multi-line labels that never shrink.</summary>
    private bool IsExcerpt(string misfit) => misfit.EndsWith("WWWW\" is cut off", StringComparison.Ordinal)
        || (_progress.CurrentBookId == ProgressManager.DebugBookId && misfit.EndsWith("\" is cut off", StringComparison.Ordinal))
        || FindAll<Label>(_stage.Root).Any(label => label is { MinScale: 1, MaxLines: > 1 } && misfit == $"\"{RichText.Strip(label.Text).Trim()}\" is cut off");

    /// <summary>The debug menu's frame counter is drawn over every screen on purpose.</summary>
    private bool IsFrameCounterOverText(string misfit) => Covers.Where(static cover => cover.GetType().Name == "FrameCounterView").SelectMany(FindAll<Label>)
        .Any(counter => misfit.StartsWith($"\"{counter.Text}\" stands over ", StringComparison.Ordinal));

    private void CheckWayToMenu()
    {
        if (Now - _lastInMenu > SecondsToReachMenu)
            ReportFault("dead end", $"no way to the menu from {Screen}", $"Can be tapped: {string.Join(" | ", _game.Names)}");
        if (Now - _lastInMenu > SecondsToReachMenu || (Screen == "Menu" && !_stage.Input.Locked))
            _lastInMenu = Now;
    }

    private void WaitForAnythingToTap()
    {
        var (screen, since, lastBack) = (Screen, Now, Now);
        while (_game.IsRunning && Screen == screen && _game.Names.Count == 0)
        {
            if (Now - since > DeadEndSeconds)
            {
                ReportFault("dead end", $"nothing to tap in {screen}", $"Texts: {string.Join(" | ", _game.Texts)}");
                Restart(kills: false);
                return;
            }

            if (Now - lastBack > 10)
            {
                lastBack = Now;
                Act("back", _game.Back);
                Scrub();
            }

            Wait(0.25);
        }
    }

    /// <summary>The driver draws only for a picture, and drawing can throw too.</summary>
    private void Render()
    {
        if (_game.IsRunning)
            _game.TakePicture(Path.Combine(_folder, "screen.png"));
    }

    [GeneratedRegex(@"\bloc_\w+|\{\w+(:[^}]*)?\}")]
    private static partial Regex RawText();
}
