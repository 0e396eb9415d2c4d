using Kestrune.Views;

namespace Kestrune.Monkey;

/// <summary>
/// Checks that being away costs nothing that a crash would not cost either: the player minimises the window for half an hour, and a twin, whose game
/// is killed at the same moment, comes back at the same time. Both must own the same and be offered the same.
/// </summary>
public sealed partial class Session
{
    private const int MostPopupsToClose = 25;

    /// <summary>Longer than a popup takes to collect its reward, leave and bring the next.</summary>
    private const double SecondsToSettle = 9;

    /// <summary>Offered by the start of the game alone.</summary>
    private const string UpdateOffer = "AssetsDownloadViewPopup";

    /// <summary>Opened by a link. The next link's one may follow, and its main button would make a match.</summary>
    private const string LinkedPopup = "ExtendedMatchViewPopup";

    /// <summary>Opened by a start too, and otherwise by the next chat.</summary>
    private const string Totem = "totem";

    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(31);

    private void CompareAbsenceWithKill()
    {
        // A video goes on after an absence and pays then.
        if (_stage.Input.BackTaker is not null)
            return;

        var folder = Path.Combine(_folder, "twin");
        Act("go away for half an hour, while a twin's game is killed", () =>
        {
            // What the last action has changed is saved at the end of its frame.
            _game.Advance(1 / 60.0);
            _game.Get<FileWriter>().Flush();
            Copy(_dataFolder, Path.Combine(folder, "data"));
            Copy(CloudFolder, Path.Combine(folder, "cloud"));
        });
        using (var twin = GameDriver.Start(OptionsFor(Path.Combine(folder, "data"), Path.Combine(folder, "cloud"), _clock.Now + Absence) with { Online = _game.Online, Adverts = _game.Adverts }))
        {
            var twinSaw = Settle(twin);
            Act("pause", _game.Pause);
            _game.Sleep(Absence);
            Act("resume", _game.Resume);
            var saw = Settle(_game);
            RecordHoldings();
            Compare(twin, saw, twinSaw);

            // Closing popups that cannot be closed has taken minutes.
            _lastInMenu = Now;
        }

        Directory.Delete(folder, recursive: true);
    }

    private void Compare(GameDriver twin, List<string> saw, List<string> twinSaw)
    {
        if (_game.Scene != "Menu" || twin.Scene != "Menu" || Math.Max(saw.Count, twinSaw.Count) == MostPopupsToClose)
            return;

        var (own, twins) = (Holdings.Of(_game.Get<ProgressManager>()), Holdings.Of(twin.Get<ProgressManager>()));
        foreach (var name in own.All.Concat(twins.All).Select(static entry => entry.Key).Distinct().Where(name => name != Totem && own[name] != twins[name]))
            ReportFault("absence differs from a kill", Holdings.KindOf(name), $"{name} is {own[name]} after the absence and {twins[name]} after a kill");

        foreach (var popup in twinSaw.Except(saw).Where(static popup => popup != UpdateOffer))
            ReportFault("absence hides what a kill shows", popup, $"After the absence: {string.Join(", ", saw)}. After a kill: {string.Join(", ", twinSaw)}");
    }

    /// <summary>Returns to the menu as an impatient player would, with the back key alone or, where that is refused, the main button.</summary>
    /// <returns>The popups that had to be closed.</returns>
    private static List<string> Settle(GameDriver game)
    {
        var seen = new List<string>();
        game.Advance(SecondsToSettle);

        // Experience that has not been shown yet waits for the next screen that shows it.
        if (game.Scene == "Menu")
            game.Get<ProgressManager>().InitDelayedXp(new XpView());
        game.Advance(1);
        while (game is { IsRunning: true, Popups: [.., var top] } && seen.Count < MostPopupsToClose)
        {
            seen.Add(top);
            game.Back();
            game.Advance(SecondsToSettle);
            if (game.Popups.LastOrDefault() != top || top == LinkedPopup)
                continue;

            game.Confirm();
            game.Advance(SecondsToSettle);
        }

        return seen;
    }

    private static void Copy(string source, string target)
    {
        Directory.CreateDirectory(target);
        if (!Directory.Exists(source))
            return;

        foreach (var folder in Directory.GetDirectories(source, "*", SearchOption.AllDirectories))
            Directory.CreateDirectory(Path.Combine(target, Path.GetRelativePath(source, folder)));
        foreach (var file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
            File.Copy(file, Path.Combine(target, Path.GetRelativePath(source, file)));
    }
}
