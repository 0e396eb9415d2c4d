/*
 * Compares what each enabled trophy needs with what the compiled books hold, for three wishes
 * about whom to meet. The books are compiled once and shared by the three runs, while the trophies
 * come from a game started for each. Count adds up the chapters of the matching books by way of
 * Fewest, which follows the poorest answers, and the test lists each trophy that asks for more.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests.Trophies;

/// <summary>The books hold enough for each stage of each trophy, whomever the player wants to meet and whichever answers they choose.</summary>
public sealed class ReachableTrophiesTests
{
    private static readonly string Folder = Path.Combine(Checkout.Content, "books");

    /// <summary>
    /// Books of the dates type are left out, so they add nothing to the counts.
    /// </summary>
    private static readonly List<Book> Characters = BookSource.Names(Folder)
        .ConvertAll(static name => new BookCompiler(playsDates: true, playsRoomDates: true).Compile(BookSource.Load(Folder, name)).Asset!.Book)
        .FindAll(static book => book.Type != Book.DatesBookType);

    /// <summary>What they count never runs out.</summary>
    private static readonly Trophy[] Endless = [Trophy.trophy_levels, Trophy.trophy_daily, Trophy.trophy_spent_coins, Trophy.trophy_spent_gifts];

    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    [InlineData("fm")]
    public void Every_stage_can_be_reached(string wish)
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        // The wish "fm" contains both "f" and "m", so it takes the books of either sex.
        var books = Characters.FindAll(book => wish.Contains(book.Sex));
        var coinPhotos = Count(static action => action is Photo { IsExtraPhoto: false, IsChatOnlyPhoto: false });
        var eveningPhotos = Count(static action => action is Photo { IsExtraPhoto: true });
        // The id of an enabled trophy must be a name in the Trophy enum, or Parse throws.
        var trophies = game.Get<TrophyList>().Trophies.FindAll(static trophy => trophy.Enabled).ToDictionary(static trophy => Enum.Parse<Trophy>(trophy.Id), Needed);

        // Each of these photos is paid in one of two ways.
        var needsTickets = trophies[Trophy.trophy_unlock_photo_coupons];
        // Photos paid with tickets are gone for coins: of 100 photos, with 40 needed for the
        // ticket trophy, 60 remain for the coin trophy.
        var held = new Dictionary<Trophy, int>
        {
            [Trophy.trophy_matches] = books.Count,

            // Old matches come again only while their photos take tickets.
            [Trophy.trophy_swipes] = books.Count,
            [Trophy.trophy_messages] = Count(static action => action is MessageVariantsLists or MessageVariant),
            [Trophy.trophy_purchase_messages] = Count(static action => action is MessageVariantsLists choice && choice.MessageVariantsList.Exists(static answer => answer.PriceId != BookAssembler.Free)),
            [Trophy.trophy_smiles] = Count(static action => action is SmileVariantsLists),
            [Trophy.trophy_unlock_photos] = coinPhotos + eveningPhotos,
            [Trophy.trophy_unlock_photo_coupons] = coinPhotos,
            [Trophy.trophy_unlock_photo_coins] = coinPhotos - needsTickets,
            [Trophy.trophy_unlock_photo_gifts] = eveningPhotos,
            [Trophy.trophy_unlock_sympathy_level] = books.Max(static book => book.Chapters.Count),
            [Trophy.trophy_skip_chapter] = books.Sum(static book => book.Chapters.Count - 1),
            [Trophy.trophy_dates] = Count(static action => action is Date),
            [Trophy.trophy_dates_vip] = books.Count(static book => book.ARDates.Count > 0),
        };

        // Endless is asked first, because its trophies have no entry in held and the lookup would
        // throw. A new trophy therefore has to be added to one of the two.
        Assert.Empty(trophies.Where(trophy => !Endless.Contains(trophy.Key) && held[trophy.Key] < trophy.Value).Select(trophy => $"{trophy.Key} needs {trophy.Value}, but there are {held[trophy.Key]}"));

        // The minimum is taken for each kind of action separately. If one answer leads to two
        // photos and another to none, the choice adds no photo, even if the second answer is the
        // richer one in messages.
        int Count(Func<ChatAction, bool> counts) => books.Sum(book => book.Chapters.Sum(chapter => Fewest(chapter.ActionsList, counts)));
    }

    /// <summary>
    /// Global stages are totals, the others start again from zero: stages of 5, 10 and 20 need 20
    /// in the first case and 35 in the second.
    /// </summary>
    private static int Needed(TrophyData trophy) => trophy.GlobalStages ? trophy.Stages[^1] : trophy.Stages.Sum();

    /// <summary>Takes the branch that holds least.</summary>
    private static int Fewest(IEnumerable<ChatAction> actions, Func<ChatAction, bool> counts) => actions.Sum(action =>
        (counts(action) ? 1 : 0) + (action is MessageVariantsLists choice ? choice.MessageVariantsList.Min(answer => Fewest(answer.ActionsList, counts)) : 0));
}
