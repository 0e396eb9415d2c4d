using Kestrune.Tests.Minigames;

namespace Kestrune.Tests.FirstDays;

/// <summary>
/// A sensible player who only taps, drags and presses the back key. The game's state is read to decide what to tap, and never changed.
/// Each move starts and ends in the menu, with no popup open.
/// </summary>
internal sealed partial class NewPlayer(GameDriver game)
{
    private const double GlanceSeconds = 0.25;

    /// <summary>The buttons to tap on an unprompted popup, in order of preference.</summary>
    private static readonly string[] PopupAnswers = ["Collect", "Take reward", "Box", "Count me in", "Got it", "Thank you", "Close"];

    public ProgressManager Progress => game.Get<ProgressManager>();

    public List<string> Matches => [.. Progress.GetMatchedProfiles().Select(profile => Text(profile.ProfileName))];

    /// <summary>The class names of all popups that were answered.</summary>
    public HashSet<string> MetPopups { get; } = [];

    public void SignUp(string gender, string asksFor)
    {
        Tap("Agree and continue", "Play", "That's me", "Music", "Continue", gender, "Continue", asksFor, "Continue", "Collect");
        Settle();
    }

    /// <summary>Closes the game and opens it again later.</summary>
    public void ComeBackAfter(TimeSpan time)
    {
        game.Quit();
        game.Sleep(time);
        game.Restart();
        Until("the menu", () => game.Scene == "Menu");
        Settle();
    }

    public void SpinForAMatch()
    {
        var matches = Progress.GetMatchedProfiles().Count;
        OpenTab("Match");
        Tap("Spin");
        Until("a match", () => game.Sees("Say hello"));
        Settle();
        Assert.Equal(matches + 1, Progress.GetMatchedProfiles().Count);
    }

    /// <summary>Answers popups until none has appeared for two seconds.</summary>
    /// <param name="over">The popup that is to stay open.</param>
    public void Settle(string over = "")
    {
        var quietGlances = 0;
        Until("a quiet screen", () => (quietGlances = game.TopPopup == over ? quietGlances + 1 : 0) > 2 / GlanceSeconds, () =>
        {
            if (game.TopPopup != over)
                AnswerPopup();
        });
    }

    public ProfileData CardOf(string name) => Progress.GetMatchedProfiles().Single(profile => Text(profile.ProfileName) == name);

    public BookProgressData StoryOf(string name) => Progress.LoadOrCreateBookProgress(CardOf(name));

    private string Text(string key) => game.Get<Translations>().Get(key);

    private void Tap(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            game.Tap(name);
            game.Advance(0.6);
        }
    }

    /// <summary>Taps the first of these that is there.</summary>
    private bool TapAny(params string[] names)
    {
        var there = game.Names;
        if (names.FirstOrDefault(there.Contains) is not { } name)
            return false;

        game.Tap(name);
        return true;
    }

    /// <summary>Repeats the move, or just watches, until the goal is reached. A player who gets nowhere fails the test.</summary>
    private void Until(string goal, Func<bool> isReached, Action? move = null)
    {
        for (var glance = 0; !isReached(); glance++)
        {
            if (glance == 2400)
            {
                var picture = Path.Combine(Path.GetTempPath(), $"kestrune-stuck-{Guid.NewGuid():N}.png");
                game.TakePicture(picture);
                Assert.Fail($"Stuck before {goal}, in {game.Scene} with [{string.Join(", ", game.Popups)}]. Can be tapped: {string.Join(" | ", game.Names)}. See {picture}");
            }

            move?.Invoke();
            game.Advance(GlanceSeconds);
        }
    }

    private void AnswerPopup()
    {
        var popup = game.TopPopup;
        if (popup != "" && TapAny(PopupAnswers))
            MetPopups.Add(popup);
    }

    private void OpenTab(string tab)
    {
        Tap($"{tab} tab");
        Settle();
    }

    private void GoBack()
    {
        game.Back();
        Settle();
    }
}
