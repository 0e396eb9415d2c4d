/*
 * Checks that a guest's look survives an interruption, on three levels. The first test adds a
 * small date to a story and compares the pictures drawn after a kill, the second plays a date in a
 * room and reads the look of the person on stage, and the third gives DateResume a list of actions
 * without running a game. In the first two, a paid answer is chosen just before the kill, and the
 * date is then opened again and played on.
 */
using Kestrune.Controllers.ChatControllers;
using Kestrune.Tests.Story;

namespace Kestrune.Tests.Dates;

/// <summary>What a guest puts on, takes off or holds is seen until the story changes it, also after an interruption.</summary>
public sealed class LookTests
{
    [Fact]
    public void A_present_given_on_a_date_stays_in_the_picture_after_a_kill()
    {
        var content = TestContent.Copy();
        // The first replacement starts the roof date just before the chat ends. The second puts
        // the text of that date ahead of the photos and repeats their heading, which it would
        // otherwise remove.
        SmallBook.Publish(SmallBook.Text.Replace("[end delay2]", "[date roof]\n[end delay2]").Replace("== photos", """
            == date roof
            [place dinner left]
            [enter left joy celery]
            Is that for me?                              ^g222
            - No                                         ^g333
            - Of course {coins1}                         ^g444
                It squeaks                               ^g555
                [face love]
                Hear that?                               ^g666
            [face smile plain]
            All gone                                     ^g777
            [end]

            == photos
            """), content);
        using var player = new StoryPlayer("book_nora", options: new() { ContentFolder = content });
        var game = player.Game;

        while (player.DateView.DateId != "roof" || player.DateView.InputView.Answers.Count == 0)
            player.Step();
        game.Tap("Of course");
        game.Kill();
        game.Restart();
        player.Open();
        game.Tap("Date");

        ReadOnTo("It squeaks");
        Assert.True(Shows("celery") && Shows("celery_over"));
        // A change of face alone must leave the celery in the picture; it goes with the later face
        // that names plain.
        ReadOnTo("Hear that?");
        Assert.True(Shows("celery") && Shows("celery_over"));
        ReadOnTo("All gone");
        Assert.True(Shows("body") && !Shows("celery_over"));

        void ReadOnTo(string line)
        {
            // Taps before it compares, so no further tap follows once the line is found. The half
            // second afterwards gives the pictures time to change.
            game.WaitUntil(() =>
            {
                game.TapAt(180, 300);
                return player.DateView.Line == line;
            });
            game.Advance(0.5);
        }

        bool Shows(string picture)
        {
            var sprite = game.Get<AssetBundleManager>().GetSprite($"amelie_atlas[amelie_{picture}]").Result;
            // A misspelt picture name fails here; otherwise it could pass as a picture that is
            // rightly absent.
            Assert.NotNull(sprite);
            return Pictures(player.DateView).Any(image => image.Sprite?.Picture == sprite.Picture);
        }
    }

    [Fact]
    public void A_guest_who_came_with_headphones_wears_them_after_a_kill_until_she_takes_them_off()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BookId = "book_amelie";
        player.WithMoney().SkipTutorial();
        player.BuyDate();
        player.PlayUntil(() => player.Answers.Any(static answer => answer.CurrencyPrice.Price > 0));
        player.Answer(player.Answers.First(static answer => answer.CurrencyPrice.Price > 0));
        game.Advance(0.1);

        game.Kill();
        game.Restart();
        // After the kill the date is entered through the continue button, and the headphones must
        // be there without replaying the scene that brought them.
        player.BuyDate(button: "loc_ar_continue_button");
        game.Advance(1);
        Assert.Equal("headphones", player.Stage.Person?.Look);

        // The look must still follow the story after resuming, so the change to the microphone has
        // to be reached as well.
        player.PlayUntil(() => player.Stage.Person?.Look == "microphone");
        player.PlayUntil(() => game.Scene == "Chat");
    }

    [Fact]
    public void The_second_partner_of_an_interrupted_evening_is_found_with_their_look()
    {
        // Amelie's second entry changes her face to love but names no look, so she keeps the crown
        // from her first. Ines was given none and stays at null. Both entered before the answer
        // "paid", so both must be found.
        List<ChatAction> evening =
        [
            new DateCharacter("amelie", "joy", "show_left", "0") { Look = "crown" },
            new DateCharacter("ines", "joy", "show_right", "1"),
            new DateCharacter("amelie", "love", "", "0"),
            new DateMessageVariantsLists { MessageVariantsList = [new() { UID = "paid" }] },
        ];

        var partners = DateResume.PartnersPresent(evening, new() { AnswerUid = "paid" });

        Assert.Equal([("amelie", "love", "crown"), ("ines", "joy", null)], partners.Select(static partner => (partner.ImageId, partner.EmojiId, partner.Look)));
    }

    /// <summary>
    /// Goes down through containers at any depth and yields the images in them; other nodes give
    /// nothing.
    /// </summary>
    private static IEnumerable<Image> Pictures(Node node) =>
        node is Container branch ? branch.Children.SelectMany(Pictures) : node is Image image ? [image] : [];
}
