/*
 * Collects the faults of compiled books instead of stopping at the first. Inspect checks the
 * character, ids and pictures of one book and passes its lists of actions to Read, which decides
 * by the type of each action what to look up. At a choice, Choose measures the answers and returns
 * to Read for the branch behind each of them. Expect, the text checks and others read _asset, so
 * Inspect sets it before anything else. One running game supplies the tables, the pictures and the
 * stage, and lives until Dispose.
 */
using System.Text.Json;
using Kestrune.AuthoredAssets;
using Kestrune.Views;

namespace Kestrune.Tests;

/// <summary>Walks every path through a book and checks all its references: texts, pictures, prices, waits and dates.</summary>
internal sealed class BookInspector : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly GameDataManager _data;
    private readonly PictureIndex _pictures;
    private readonly HashSet<string> _prices;
    private readonly HashSet<string> _delays;
    private readonly ChatInputView _panel = new() { Margin = new(12) };
    /// <summary>
    /// A set, because the same fault can turn up on several paths or in several languages. Sorting
    /// keeps the report in the same order from run to run.
    /// </summary>
    private readonly SortedSet<string> _faults = [];
    /// <summary>
    /// The book under inspection. It is replaced by each call of Inspect, while the faults of
    /// earlier books are kept.
    /// </summary>
    private BooksCollectionAsset _asset = new();

    public BookInspector()
    {
        _game.Advance(seconds: 1);
        _data = _game.Get<GameDataManager>();
        _pictures = _game.Get<PictureIndex>();
        var config = _game.Get<RemoteConfigDefaultDataAsset>().RemoteConfigData;
        // The tables are stored as JSON text. Only their keys are needed, to tell whether an id
        // exists.
        _prices = Keys(config[FirebaseRemoteConfigEnums.currency_price_list_2023]);
        _delays = Keys(config[FirebaseRemoteConfigEnums.delays_list]);

        // Answers are measured on the real answer buttons.
        _game.Get<Stage>().Curtain.Add(new PageBackground { Solid = true, Children = [_panel] });
    }

    /// <summary>
    /// Hands out the set itself, so the faults of books inspected later appear in it too.
    /// </summary>
    public IEnumerable<string> Faults => _faults;

    public void Inspect(BooksCollectionAsset asset)
    {
        _asset = asset;
        var book = asset.Book;
        var isJuiceBar = book.Type == Book.DatesBookType;
        // A juice bar book is nobody's profile, so the check for a character of its name would
        // always fail.
        if (!isJuiceBar)
            CheckCharacter(book.ProfileData!);
        CheckIds(book);
        // These addresses can stand for several files, so one file is enough. The check is made in
        // lower case, but the fault shows the address as the book has it.
        foreach (var address in book.GetAllBundlesId().Concat(book.GetChaptersBundlesId(book.ChapterBundlesResources.Count)))
            Expect(_pictures.FilesOf(address.ToLowerInvariant()).Any(), $"no picture {address}");

        // A book without evening photos yields int.MaxValue and passes.
        Expect(ChaptersBeforeEveningPhotos(book) >= _data.ProfilesBalanceData.HotPhotoUnlockChapter, "the chat sells an evening photo that the gallery still refuses");
        foreach (var chapter in book.Chapters)
        {
            // The pattern needs at least three actions: the start, a message right behind it and
            // the end as the last one. An empty chapter is a fault as well.
            Expect(chapter.ActionsList is [ChapterStart, Message, .., ChapterEnd], "a chapter without a first line or an end");
            Read(chapter.ActionsList);
        }

        foreach (var date in book.Dates)
        {
            Expect(date.ActionsList is [DateChapterStart, .., DateChapterEnd], $"the date {date.DateChapterId} does not end");
            // Looks only at the main line of each chapter, not at the branches of answers: every
            // player must be able to get there. Juice bar evenings need no way from the chat.
            Expect(isJuiceBar || book.Chapters.Any(chapter => chapter.ActionsList.OfType<Date>().Any(way => way.DateId == date.DateChapterId)), $"no way to the date {date.DateChapterId}");
            Read(date.ActionsList);
        }

        foreach (var date in book.ARDates)
        {
            Expect(date.ActionsList is [DateARChapterStart, .., DateARChapterEnd], $"the room date {date.DateChapterId} does not end");
            Read(date.ActionsList);
        }

        // The message of a gift photo is in no chapter, so it is read here together with its
        // photo.
        foreach (var photo in book.BookGiftPhotos.Concat(book.BookGiftEventPhotos))
            Read([photo, photo.Message!]);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>How many chapters are finished when the chat offers the first evening photo for gifts.</summary>
    private static int ChaptersBeforeEveningPhotos(Book book)
    {
        var actions = book.Chapters.SelectMany(static chapter => chapter.ActionsList).SelectMany(static action => action.GetAllActions()).ToList();
        // A photo inside chapter 2 is offered when chapters 0 and 1 are finished, which makes 2.
        // One at the end of chapter 2 comes when that chapter is finished too, which makes 3. The
        // earliest offer counts.
        return actions.OfType<ChatExtraPhoto>().Select(static photo => photo.ChapterIndex)
            .Concat(actions.OfType<ChapterEnd>().Where(static end => end.ChapterPhoto is not null).Select(static end => end.ChapterIndex + 1))
            .DefaultIfEmpty(int.MaxValue).Min();
    }

    private static HashSet<string> Keys(string table)
    {
        using var json = JsonDocument.Parse(table);
        // The set is filled before the document is disposed, so nothing refers to it afterwards.
        return [.. json.RootElement.EnumerateObject().Select(static entry => entry.Name)];
    }

    private void Expect(bool isThere, string fault)
    {
        if (!isThere)
            _faults.Add($"{_asset.Book.BookName}: {fault}");
    }

    private void CheckCharacter(ProfileData profile)
    {
        foreach (var key in new[] { profile.ProfileName, profile.ProfileDescriptionSmall, profile.ProfileDescriptionBig })
            Expect(_game.Get<Translations>().TryGet(key, out _), $"no text {key}");
        foreach (var photo in profile.GalleryFullPhotos)
            ExpectPictures(photo.PhotoId, photo.PhotoIdMini);
        // The game finds a character by the name of the book, so the profile table must have an
        // entry under it.
        Expect(_data.GetProfileDataWithBundleId(_asset.Book.BookName) is not null, "nobody of this name");
    }

    /// <summary>Saves refer to actions by id, so the ids must be unique.</summary>
    private void CheckIds(Book book)
    {
        // Must come first, because GetActionWithId searches this dictionary.
        book.FillActionsDictionary();
        // Of two actions with the same id only one can be found. For the other the index differs,
        // and that shows the clash; an id that finds nothing is a fault too.
        foreach (var action in book.Chapters.SelectMany(static chapter => chapter.ActionsList).SelectMany(static action => action.GetAllActions()))
            Expect(book.GetActionWithId(action.ChatActionUid)?.Index.SequenceEqual(action.Index) == true, $"{action.ChatActionUid} cannot be found again");
    }

    private void Read(IEnumerable<ChatAction> actions)
    {
        foreach (var action in actions)
            Read(action);
    }

    private void Read(ChatAction action)
    {
        // Types without a case, such as ChapterStart, are passed over.
        switch (action)
        {
            case Message line:
                ExpectText(line.TranslationIndex);
                break;
            case DateNarration narration:
                ExpectText(narration.MessageTranslationIndex);
                break;
            case DateOtherPersonMessageData line:
                ExpectText(line.TranslationIndex);
                break;
            case MessageVariantsLists choice:
                Choose(choice.MessageVariantsList, () => _panel.SetInputData(choice));
                break;
            case DateMessageVariantsLists choice:
                Choose(choice.MessageVariantsList, () => _panel.SetInputData(choice));
                break;
            // An answer that stands alone, outside a choice, is measured and followed in the same
            // way as a choice of one.
            case MessageVariant answer:
                Choose([answer], () => _panel.SetInputData(answer));
                break;
            case SmileVariantsLists smiles:
                foreach (var smile in smiles.SmileVariantsList)
                {
                    ExpectPrice(smile.Price);
                    ExpectPictures(smile.SmileId);
                }

                break;
            case Like like:
                ExpectPictures(like.SmileId);
                break;
            case Photo photo:
                ExpectPrice(photo.Price);
                // A photo that is only for the chat needs no small picture.
                ExpectPictures(photo.IsChatOnlyPhoto ? [photo.PhotoId] : [photo.PhotoId, photo.PhotoIdMini]);
                break;
            case ChapterEnd end:
                // The game takes an unknown delay for zero, so a misspelt one would simply remove
                // the wait.
                Expect(_delays.Contains(end.Delay), $"no wait {end.Delay}");
                break;
            case Date date:
                Expect(_asset.Book.GetDate(date.DateId) is not null, $"no date {date.DateId}");
                break;
            case DateCharacter person:
                // The person "1" is the second drawing of the book; any other id means the first.
                ExpectFigure(_asset.Book.Characters[person.PersonId == "1" ? 1 : 0], person.EmojiId, person.Look);
                break;
            case DateARCharacter guest:
                ExpectFigure(guest.TemplateId, guest.EmojiId);
                break;
            case DateARBackground room:
                ExpectPictures(room.ImageId);
                break;
            case DateARBackgroundSex room:
                ExpectPictures(room.ImageId);
                break;
            case DateBackground place:
                ExpectPictures(place.ImageId);
                break;
        }
    }

    /// <summary>Continues with the branch of each answer.</summary>
    private void Choose(IReadOnlyList<MessageVariant> answers, Action show)
    {
        foreach (var answer in answers)
        {
            ExpectPrice(answer.PriceId);
            ExpectText(answer.MessageIndex);
            // The price is set before the answers are shown, so they are measured as the player
            // sees them.
            answer.SetPrice(_data.GetCurrencyPrice(answer.PriceId), ExperienceSource.ChatPaidAnswer, _data);
        }

        // Measures each language in turn on the same answers, since a text that fits in one can be
        // too long in another. The answers keep the texts of the last language.
        foreach (var texts in _asset.Translations.Values)
        {
            foreach (var answer in answers)
                answer.Message = texts[answer.MessageIndex];
            show();
            _game.Advance(seconds: 1);
            foreach (var misfit in _game.Misfits)
                Expect(false, misfit);
        }

        // Follows the branches only after all measuring is done, because a further choice inside a
        // branch puts its own answers into the same panel.
        foreach (var answer in answers)
            Read(answer.ActionsList);
    }

    /// <summary>
    /// The text must be there in every language. An index beyond the end of a list gives null and
    /// so counts as a fault, not an exception.
    /// </summary>
    private void ExpectText(int index) =>
        Expect(_asset.Translations.Values.All(texts => !string.IsNullOrWhiteSpace(texts.ElementAtOrDefault(index))), $"no text {index}");

    /// <summary>
    /// The game treats an unknown price as free, so a misspelt id would give the item away without
    /// any error.
    /// </summary>
    private void ExpectPrice(string id) => Expect(_prices.Contains(id), $"no price {id}");

    /// <summary>
    /// For the drawing "anna" and the mood "happy" this expects anna_atlas[anna_body] and
    /// anna_atlas[anna_happy]. A look "hat" adds anna_atlas[anna_hat] and
    /// anna_atlas[anna_hat_over]; no look or the plain one adds nothing.
    /// </summary>
    private void ExpectFigure(string drawing, string mood, string? look = null)
    {
        ExpectPictures($"{drawing}_atlas[{drawing}_body]", $"{drawing}_atlas[{drawing}_{mood}]");
        if (look is not (null or DateCharacter.PlainLook))
            ExpectPictures($"{drawing}_atlas[{drawing}_{look}]", $"{drawing}_atlas[{drawing}_{look}_over]");
    }

    /// <summary>
    /// Unlike the check in Inspect, each address must name exactly one entry of the index, whose
    /// keys are looked up in lower case.
    /// </summary>
    private void ExpectPictures(params string[] addresses)
    {
        foreach (var address in addresses)
            Expect(_pictures.Files.ContainsKey(address.ToLowerInvariant()), $"no picture {address}");
    }
}
