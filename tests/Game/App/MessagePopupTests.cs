/*
 * Shows messages by firing ShowMessagePopupSignal on the signal bus of a running game and checks
 * which answer comes back. The helper Ask sends the signal with a callback that writes the
 * sender's name and the answer into the shared _answers list. The tests then tap or press the back
 * key, and let game time pass with Advance, because popups close over time and the answer is
 * checked after that.
 */
namespace Kestrune.Tests.App;

public sealed class MessagePopupTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly List<string> _answers = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(InfoMessageType.NoInternet, "We lost the signal", "Got it", "True")]
    [InlineData(InfoMessageType.NoAds, "Nobody has an advert for us right now. Even they need a break.", "Close", "True")]
    [InlineData(InfoMessageType.NoEnoughtPhotoGifts, "A little short", "Show me", "True")]
    [InlineData(InfoMessageType.DeleteUserData, "Forget everybody?", "I'm staying", "False")]
    [InlineData(InfoMessageType.DeleteUserData, "Forget everybody?", "Close", "False")]
    [InlineData(InfoMessageType.DeleteUserData, "Forget everybody?", "Delete my data", "True")]
    public void Each_button_gives_its_answer_once(InfoMessageType type, string text, string button, string answer)
    {
        Ask(type, "");

        _game.Tap(button);
        _game.Advance(seconds: 0.2);
        Assert.True(_game.Sees(text));
        // After 0.2 seconds the text is still visible but the button is gone, so a second tap
        // cannot find it while the popup closes.
        Assert.DoesNotContain(button, _game.Names);

        _game.Advance(seconds: 0.5);
        Assert.Equal([answer], _answers);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void The_back_key_does_not_answer_the_question_about_deleting()
    {
        Ask(InfoMessageType.DeleteUserData, "");
        _game.Advance(seconds: 1);

        _game.Back();
        _game.Advance(seconds: 1);

        Assert.Empty(_answers);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void An_open_message_answers_to_the_latest_sender_but_never_about_deleting()
    {
        Ask(InfoMessageType.NoInternet, "first ");
        Ask(InfoMessageType.NoAds, "second ");
        // The question about deleting does not take over the open message: the button is still
        // "Got it", and the answer goes to "second ", not to "delete ".
        Ask(InfoMessageType.DeleteUserData, "delete ");

        _game.Tap("Got it");
        _game.Advance(seconds: 1);

        Assert.Equal(["second True"], _answers);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void A_message_that_comes_while_the_last_one_closes_is_shown_after_it()
    {
        // The callback itself asks for the next message, so that request arrives while the first
        // popup is still on its way out.
        _game.Get<SignalBus>().Fire(new ShowMessagePopupSignal
        {
            InfoMessageType = InfoMessageType.BadConnection,
            Callback = _ => Ask(InfoMessageType.NoInternet, "again "),
        });

        _game.Tap("Got it");
        _game.Advance(seconds: 2);

        Assert.True(_game.Sees("We lost the signal"));
    }

    private void Ask(InfoMessageType type, string name) =>
        _game.Get<SignalBus>().Fire(new ShowMessagePopupSignal { InfoMessageType = type, Callback = answer => _answers.Add($"{name}{answer}") });
}
