/*
 * Plays the "book_amelie" story in one interface language and window size, and hands its screens
 * to the proofreader as they appear. The constructor starts the player and sets both the interface
 * and the story language. SeeEverything then steps to the end message of the first chapter,
 * collects the reward, and puts panels, popups and reactions directly on the same running game.
 * Disposing the tour disposes the player.
 */
using Kestrune.Tests.Story;
using Kestrune.Views;

namespace Kestrune.Tests;

/// <summary>Shows a chapter to its end, and the chat's other states, to the <see cref="Proofreader"/>.</summary>
internal sealed class ChatTour : IDisposable
{
    private const string Name = "Amelie";

    /// <summary>The id of the first chapter's end.</summary>
    private const string ChapterEnd = "7jjz+end";

    private readonly Proofreader _reader;
    private readonly StoryPlayer _player;

    /// <param name="language">The interface language; a story may not exist in it.</param>
    /// <param name="reader">Checks each screen.</param>
    public ChatTour(string language, (int Width, int Height) window, Proofreader reader)
    {
        _player = new("book_amelie", options: new() { Window = window });
        _reader = reader;
        _player.Game.Get<Translations>().CurrentLanguage = language;

        // The chapter photo's caption follows the story's language.
        _player.Record.SelectedLanguage = _player.Game.Get<GameLanguages>().GetLanguageCode(language);
    }

    private GameDriver Game => _player.Game;

    public void SeeEverything()
    {
        for (var step = 1; _player.Record.LastMessageId != ChapterEnd; step++)
        {
            _player.Step();
            // A text that comes and goes between steps 4, 8, 12 and so on is not recorded by this
            // loop.
            if (step % 4 == 0)
                _reader.Read(Game);
        }

        Game.WaitUntil(() => Game.Popups.Count > 0);
        // Reads the popup before CollectReward takes its reward.
        Look();
        _player.CollectReward();
        Game.WaitUntil(() => Game.Names.Contains("Skip the wait"));
        Game.Get<IClock>().TimeScale = 1;
        SeePanels();
        SeePopups();
        foreach (var reaction in Enum.GetValues<ReactionType>())
        {
            _player.View.ShowReaction(reaction);
            Look();
            Game.Advance(6);
        }
    }

    public void Dispose() => _player.Dispose();

    private void SeePanels()
    {
        for (var line = 0; line < 6; line++)
        {
            // Even lines pass an empty sale text and odd lines "50%", so each of the six lines is
            // seen with one of the two.
            _player.View.SetSkipDelayPrice(125, Name, line, sale: line % 2 == 0 ? "" : "50%");
            _player.View.SetEventCount(5);
            Look();
        }

        _player.View.ShowSkipPanel(false);
        _player.View.ShowStoryEnd(true);
        foreach (var pastime in Enum.GetValues<Pastime>())
        {
            _player.View.SetPastime(pastime);
            Look();
        }

        var download = new ChatDownloadView();
        var page = new PageBackground { Solid = true, Children = [download] };
        Game.Get<Stage>().Curtain.Add(page);
        // The download is looked at without a percentage and at 40.
        foreach (var percent in new float?[] { null, 40 })
        {
            download.Show("12", percent, static () => { });
            Look();
        }

        page.Dispose();
    }

    private void SeePopups()
    {
        Game.Get<SignalBus>().Fire(new ShowUserOfflinePopupSignal { ProfileName = Name });
        Look();
        Game.Back();
        Game.Get<SignalBus>().Fire(new ShowSelectBookLanguagePopupSignal());
        Look();
        Game.Back();
    }

    private void Look()
    {
        // What was just set up gets a second of game time to appear before it is read.
        Game.Advance(1);
        _reader.Read(Game);
    }
}
