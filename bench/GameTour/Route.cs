/*
 * Leads the player through a first session and then through rounds of named stops.
 * PlayFirstSession must run first: it gets through the introduction and unlocks the people that
 * later stops rely on. PlayRound then starts a new day and visits the stops chosen by only, with
 * ReturnToMenu before the first and after each. The stops share no state but the player and the
 * game behind it, and set player.Screen to tell which row their frames belong to.
 */
using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Manager;

namespace Kestrune.Bench;

/// <summary>The tour's route: a new player's first session, then rounds through every big screen. Each stop starts and ends in the menu.</summary>
internal sealed partial class Route(Tourist player, string[] only)
{
    /// <summary>
    /// Points on one vertical line, used for scrolling by drags and for tapping lines away.
    /// </summary>
    private static readonly Vector2 High = new(187, 200);
    private static readonly Vector2 Middle = new(187, 300);
    private static readonly Vector2 Low = new(187, 520);

    private ProgressManager Progress => player.Get<ProgressManager>();

    private ProfileData Amelie => ProfileOf("book_amelie");

    public async Task PlayFirstSession()
    {
        await player.Until(() => player.Names.Contains("Continue"), "the first screen");
        player.Screen = "first steps";
        foreach (var step in (string[])["Agree and continue", "Play", "That's me", "Music", "Continue", "A man", "Continue", "Women", "Continue"])
            await player.Tap(step, thenWait: 0.6);

        // The search for matches takes some seconds, and Tap would leave it.
        await player.Until(() => player.Names.Contains("Collect"), "the welcome gift");
        await player.Tap("Collect", thenWait: 3);

        player.Screen = "first spin";
        await Spin();
        player.Screen = "match";
        await player.Wait(2);
        // No extra wait here, as the frames after the popup has closed should be counted for the
        // chat.
        await player.Tap("Say hello", thenWait: 0);
        await player.Until(() => !player.SeesPopup, "the match to close");
        player.Screen = "first chat";
        // With a choice of stops the first chat is cut to 2 s, to reach them sooner.
        await Chat(seconds: only.Length == 0 ? 20 : 2);

        player.Screen = "popups";
        await player.Do("meeting more people", MeetEverybody);
        await ReturnToMenu();
    }

    public async Task PlayRound()
    {
        (string Name, Func<Task> Visit)[] stops =
        [
            ("spin", SpinAgain), ("chat", ChatAgain), ("popups", SeePopups), ("shop", SeeShop), ("date", GoOnDate), ("juice bar", VisitJuiceBar),
            ("room date", InviteOver), ("wheel", SpinWheel), ("love game", PlayLoveGame), ("gallery", SeeGallery), ("gift gallery", SeeGiftGallery),
            ("profile", SeeProfile), ("trophies", SeeTrophies),
        ];
        await player.Do("a day's rest", StartNewDay);
        await ReturnToMenu();
        // Names are compared exactly, and the order is that of the array, not of the command line:
        // "wheel,date" visits the date first.
        foreach (var (name, visit) in stops.Where(stop => only.Length == 0 || only.Contains(stop.Name)))
        {
            // Set before the visit, so the way into the stop and the way back to the menu count
            // for it too, unless the stop changes the name itself.
            player.Screen = name;
            await visit();
            await ReturnToMenu();
        }
    }

    private ProfileData ProfileOf(string bookId) => player.Get<GameDataManager>().GetProfileDataWithBundleId(bookId)!;

    /// <summary>Unlocks what some days of play would: dates, the juice bar and the galleries.</summary>
    private void MeetEverybody()
    {
        Progress.SaveRateUsUsed();
        Progress.PlayerProgressData.IsShowTotemTutorial = true;
        foreach (var profile in ((string[])["book_amelie", "book_ines", "book_yuna"]).Select(ProfileOf))
        {
            Progress.AddMatchProfile(profile);
            // Creates the book's progress if there is none, so this works for people the player
            // has never chatted with.
            Progress.LoadOrCreateBookProgress(profile).UnlockedChapterIndex = 3;
        }
    }

    private void StartNewDay()
    {
        // More than 24 hours, so the date changes at whatever time of day the round begins.
        player.Calendar.Skip(TimeSpan.FromHours(25));
        foreach (var (currency, amount) in ((Currency, int)[])[(Currency.Coins, 1000), (Currency.Gifts, 200), (Currency.Energy, 2)])
            Progress.AddCurrency(currency, amount, ResourceTargetPlacement.iap);
    }

    /// <summary>Collects rewards and closes other popups, until the menu has been idle for a moment.</summary>
    private async Task ReturnToMenu()
    {
        // Needs three looks in a row at the idle menu, 0.3 s apart, because popups may follow one
        // another with a gap. Home, home, popup counts 1, 2, 0 and starts over.
        for (var (step, quiet) = (0, 0); quiet < 3; step++)
        {
            // Stops a tour that goes in circles, where each single step succeeds and so no other
            // timeout would strike.
            if (step > 80)
                throw new TimeoutException($"The tour finds no way back from {player.Whereabouts}. Can be tapped: {string.Join(" | ", player.Names)}");

            // The scene alone is not enough: the tab must also be there to tap, or the next stop
            // would start too early.
            var isHome = player.Scene == GameScenes.Menu && !player.SeesPopup && player.Names.Contains("Match tab");
            quiet = isHome ? quiet + 1 : 0;
            if (isHome)
                await player.Wait(0.3);
            else
                await player.Leave();
        }
    }

    private async Task ScrollDownAndUp()
    {
        await player.Drag(Low, High);
        await player.Drag(High, Low);
    }

    /// <summary>
    /// Fires inside the next frame, so the work is timed, and uses the signal's type name as the
    /// last move in error messages.
    /// </summary>
    private Task Fire<TSignal>(TSignal signal) where TSignal : notnull => player.Do(typeof(TSignal).Name, () => player.Get<SignalBus>().Fire(signal));
}
