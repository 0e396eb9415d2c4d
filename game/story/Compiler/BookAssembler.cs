/*
 * Walks a validated script and fills one Book with dates, room dates, chat chapters and then the
 * photo and resource lists. The static Build makes an assembler for a single use, and the private
 * one drives it. AddSteps sends each step to the method for its kind; a choice leads through
 * AddBranch back to AddSteps, so branches can nest. The book keeps the current id, the open
 * chapter and the open group of variants, so calls that set, open or close these must keep their
 * order.
 */
namespace Kestrune.Compiler;

/// <summary>Builds the runtime <see cref="Book"/> from a parsed script, for one audience.</summary>
internal sealed partial class BookAssembler
{
    public const string Free = "free";
    private const string PhotoPrice = "coins1";
    private const string EveningPhotoPrice = "gift1";

    private readonly BookScript _script;
    private readonly bool _playsDates;
    private readonly bool _playsRoomDates;
    private readonly Book _book;
    /// <summary>
    /// Maps a text's id to its position in the script's texts: the first gets 0, the second 1.
    /// Messages carry this number instead of the words, and a duplicate id throws.
    /// </summary>
    private readonly Dictionary<string, int> _textIndexes = [];
    private readonly Dictionary<string, PhotoLine> _photos;
    private readonly List<string> _drawings;

    /// <summary>
    /// Handed down through nested branches, so that a step deep inside a choice still gets the
    /// classes of its scene.
    /// </summary>
    private enum Scene
    {
        Chat,
        Date,
        Room,
    }

    private BookAssembler(BookScript script, ProfileData profile, IEnumerable<string> languages, bool playsDates, bool playsRoomDates)
    {
        _script = script;
        _playsDates = playsDates;
        _playsRoomDates = playsRoomDates;
        // Photo names must be unique, or ToDictionary throws.
        _photos = script.Photos.ToDictionary(photo => photo.Name);
        _drawings = [.. script.Drawings];
        foreach (var text in script.Texts())
            _textIndexes.Add(text.Uid, _textIndexes.Count);

        _book = new Book
        {
            Type = script.IsBookOfDates ? Book.DatesBookType : "Book",
            BookName = profile.BundleId,
            ProfileData = profile,
            Language = [.. languages],
            Characters = [.. _drawings],
            Sex = script.Head("gender"),
            ChatName = script.Head("name"),
            ChatPic = profile.ChatPic,
            CharsCount = script.Chapters.Count,
        };
    }

    /// <param name="script">A script that has passed validation.</param>
    /// <param name="profile">The character's profile.</param>
    /// <param name="languages">The codes of the book's languages.</param>
    /// <param name="playsDates">False leaves out the chat's dates.</param>
    /// <param name="playsRoomDates">False leaves out the room date.</param>
    public static Book Build(BookScript script, ProfileData profile, IEnumerable<string> languages, bool playsDates, bool playsRoomDates)
    {
        var assembler = new BookAssembler(script, profile, languages, playsDates, playsRoomDates);
        assembler.Build();
        return assembler._book;
    }

    /// <summary>Creates a gallery photo. The direction that sends it determines its kind and price.</summary>
    public static Photo GalleryPhoto(BookScript script, PhotoLine photo, int order, string direction)
    {
        var id = PhotoId(script, photo.Name);
        // The kinds and prices must match those in AddChatDirection, which creates the sent photo
        // separately with the same id and order.
        return direction switch
        {
            "evening" => new ChatExtraPhoto(id, EveningPhotoPrice, photo.Peppers, order),
            "keep" => new ExtraPhoto(id, EveningPhotoPrice, photo.Peppers, order),
            _ => new Photo(id, PhotoPrice, photo.Peppers, order),
        };
    }

    private void Build()
    {
        // Dates are built whatever the two flags say. The flags only decide, in AddChatDirection,
        // whether the chat leads to them.
        foreach (var date in _script.Dates)
            AddDate(date, Scene.Date);
        foreach (var date in _script.RoomDates)
            AddDate(date, Scene.Room);

        for (var i = 0; i < _script.Chapters.Count; i++)
        {
            _book.AddChapter(new Chapter(ChapterType.Chat));
            Add($"chapter{i + 1}+start", new ChapterStart());
            AddSteps(_script.Chapters[i].Steps, Scene.Chat);
            _book.CloseChapter();
        }

        AddPhotoLists();
        if (_script.IsBookOfDates)
        {
            // The placeholder stands for all drawings at once: "a" and "b" are joined to "a;b".
            _book.DateChatAtlasIdDictionary.Add(new DateResourceData(dateId: "", Partner, string.Join(';', _drawings)));
            _book.CalculateDateBundles();
            return;
        }

        _book.CalculateChapterBundles();
        _book.AddGifts();
        _book.CheckDuplicatePhotoGifts();
        // Reads the resource list at each chapter's index and extends it, so these lists must
        // exist by now.
        AddPhotosOfBranches();
    }

    private void AddSteps(List<Step> steps, Scene scene)
    {
        // Holds the direction of the step just before, within this list only. A reward therefore
        // counts only if it stands directly above its choice, not outside the branch.
        var above = "";
        foreach (var step in steps)
        {
            switch (step.Kind)
            {
                // The cases with a scene condition must stay above the plain ones of the same
                // kind, which take what is left for dates.
                case StepKind.Choice when scene == Scene.Chat:
                    AddChatChoice(step, isRewarded: above == BookRules.Reward);
                    break;
                case StepKind.Choice:
                    AddDateChoice(step, scene);
                    break;
                // An answer outside a choice has no group of variants and no branch: the variant
                // is added as an action, followed by the player's line.
                case StepKind.Answer:
                    Add(step.Uid, scene == Scene.Chat ? new MessageVariant(Text(step), Free) : DateAnswer(step, scene));
                    AddAnswerAsLine(step);
                    break;
                case StepKind.Direction when scene == Scene.Chat:
                    AddChatDirection(step);
                    break;
                case StepKind.Direction:
                    AddDateDirection(step, scene);
                    break;
                case StepKind.Narration:
                    Add(step.Uid, new DateNarration(Text(step), Persons(step)));
                    break;
                case StepKind.OtherPersonLine:
                    Add(step.Uid, new DateOtherPersonMessageData(Text(step), "", 1, Persons(step)));
                    break;
                default:
                    Add(step.Uid, new Message(Text(step), step.Kind == StepKind.PlayerLine, Persons(step)));
                    break;
            }

            above = step.Direction;
        }
    }

    /// <param name="choice">The choice.</param>
    /// <param name="isRewarded">Every answer brings the reward, before the character replies: its popup would cover a line that was just said.</param>
    private void AddChatChoice(Step choice, bool isRewarded)
    {
        _book.SetUid(choice.Uid);
        _book.PrepareVariants(new MessageVariantsLists());
        var answers = new List<MessageVariant>();
        // One reward per answer, because each branch gets its own. The total is not known yet and
        // is filled in at the end.
        var rewards = isRewarded ? choice.Answers.ConvertAll(static _ => new SympathyRewardData { SympathyProgress = 1 }) : [];
        foreach (var step in choice.Answers)
        {
            var answer = new MessageVariant(Text(step), step.Price.Length > 0 ? step.Price : Free);
            // The answer joins the list only afterwards, so the count is its own index: 0 for the
            // first. Without rewards the lookup gives null.
            AddBranch(step, answer, Scene.Chat, rewards.ElementAtOrDefault(answers.Count));
            answers.Add(answer);
        }

        // Added after the branches: a nested choice would otherwise take over the sympathy steps collected before it.
        if (choice.AtMargin)
            answers.ForEach(answer => _book.AddSympathyRaiseAction(answer));
        _book.CloseVariant();

        // Counted afterwards, so that the bar reaches its goal with the end of the chapter and never runs back.
        if (choice.AtMargin)
            _book.AddSympathyRaiseAction();
        if (!isRewarded)
            return;

        var total = _book.AddSympathyRaiseAction();
        _book.AddSympathyCurrencyMarker(SympathyRewardData.DefaultRewardId);
        // The branches already hold these same objects, so setting the total here reaches them.
        rewards.ForEach(reward => reward.SympathyTotal = total);
    }

    /// <summary>
    /// Adds the variant, the player's line, the likes at the head of the branch, the reward if any,
    /// and then the rest.
    /// </summary>
    private void AddBranch(Step step, MessageVariant answer, Scene scene, SympathyRewardData? reward = null)
    {
        _book.SetUid(step.Uid);
        _book.AddVariant(answer);
        AddAnswerAsLine(step);

        // A like belongs to the answer, so the reward comes after it.
        var likes = step.Branch.TakeWhile(static after => after.Direction == "like").Count();
        // With like, like, line, like in the branch, the count is 2: two likes go before the
        // reward, the line and the last like after it.
        AddSteps(step.Branch[..likes], scene);
        if (reward is not null)
            Add($"{step.Uid}+{BookRules.Reward}", reward);
        AddSteps(step.Branch[likes..], scene);
    }

    /// <summary>The tapped answer becomes the player's message with the same id, so that a paid message is recognised on replay.</summary>
    private void AddAnswerAsLine(Step answer)
    {
        // A deed is not said aloud, so it leaves no message.
        if (!answer.IsDeed)
            Add(answer.Uid, new Message(Text(answer), rightSide: true, Persons(answer)));
    }

    /// <summary>
    /// A direction that matches no case adds nothing, which is how a date vanishes from the chat
    /// when its flag is false.
    /// </summary>
    private void AddChatDirection(Step step)
    {
        // Empty for a direction without arguments. The photo cases need a known name, since the
        // lookup in _photos throws otherwise.
        var first = step.Arguments.FirstOrDefault("");
        switch (step.Direction)
        {
            case "like":
                Add(step.Uid, new Like { SmileId = first });
                break;
            case "smiles":
                _book.SetUid(step.Uid);
                _book.PrepareVariants(new SmileVariantsLists());
                // The id belongs to the group. Without this reset the single smiles would be added
                // under it too.
                _book.SetUid("");
                foreach (var (smile, price) in step.Arguments.Select(BookRules.SplitPrice))
                    _book.AddVariant(new SmileVariant(smile, price.Length > 0 ? price : Free));
                _book.CloseVariant();
                break;
            case "snap":
                // Free and without an order, because AddPhotoLists keeps a snap out of the gallery
                // photos.
                Add(step.Uid, new ChatPhoto(PhotoId(first), Free, _photos[first].Peppers));
                break;
            case "photo":
                Add(step.Uid, new Photo(PhotoId(first), PhotoPrice, _photos[first].Peppers, Order(first)));
                break;
            case "evening":
                Add(step.Uid, new ChatExtraPhoto(PhotoId(first), EveningPhotoPrice, _photos[first].Peppers, Order(first)));
                break;
            case "keep":
                Add(step.Uid, new ExtraPhoto(PhotoId(first), EveningPhotoPrice, _photos[first].Peppers, Order(first)));
                break;
            case "date" when _playsDates:
                // Raised before the date is created, because the date carries the returned total.
                // A room date raises nothing.
                var total = _book.AddSympathyRaiseAction();
                _book.AddSympathyDateMarker("date");
                _book.SetDateChapter();
                Add(step.Uid, new Date(first) { SympathyProgress = 1, SympathyTotal = total });
                break;
            case "room" when _playsRoomDates:
                _book.AddSympathyDateMarker("vip");
                Add(step.Uid, new DateAR(first));
                break;
            case "end":
                AddEnd(step, first);
                break;
        }
    }

    private void AddEnd(Step step, string delay)
    {
        var end = new ChapterEnd { Delay = delay };
        // Comes before the photo is made, because the photo takes over the index of the end.
        Add(step.Uid, end);
        if (!step.Arguments.Contains("photo"))
            return;

        // The photo has no id, because the saved position is always the chapter's end, never its photo.
        end.ChapterPhoto = new ChapterPhoto("", EveningPhotoPrice);
        // The spread makes a new list, so the two actions do not share one index.
        end.ChapterPhoto.SetIndex([.. end.Index], "");
    }

    /// <summary>
    /// The book takes the id from its current state, so it is set right before each action;
    /// otherwise the action would go in under the previous id.
    /// </summary>
    private void Add(string uid, ChatAction action)
    {
        _book.SetUid(uid);
        _book.Add(action);
    }

    /// <summary>
    /// Throws if the step's id is not among the script's texts.
    /// </summary>
    private int Text(Step step) => _textIndexes[step.Uid];

    /// <summary>
    /// The short name "ann" and the photo "beach" give "ann_beach". The chat and the gallery must
    /// both use this id to mean the same photo.
    /// </summary>
    public static string PhotoId(BookScript script, string name) => $"{script.ShortName}_{name}";

    private string PhotoId(string name) => PhotoId(_script, name);

    /// <summary>
    /// The position among all of the script's photos, counted from 1, including snaps and gift
    /// photos. An unknown name gives -1 + 1 = 0.
    /// </summary>
    private int Order(string name) => _script.Photos.FindIndex(photo => photo.Name == name) + 1;

    /// <summary>Only dates with two partners put names into their texts.</summary>
    private string Persons(Step step) =>
        _script.IsBookOfDates && (step.Words.Contains("{0}") || step.Words.Contains("{1}")) ? "0;1" : "";
}
