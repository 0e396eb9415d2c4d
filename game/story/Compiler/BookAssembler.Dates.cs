/*
 * Turns each scripted date into a date chapter and translates the steps that need date classes.
 * AddDate opens the chapter, hands the steps to AddSteps and closes it; AddSteps comes back here
 * for choices, answers and directions. The scene travels with each call and selects between the
 * classes of a room date and those of an ordinary one.
 */
namespace Kestrune.Compiler;

/// <summary>Assembles dates, with their actions, facial expressions and backgrounds.</summary>
internal sealed partial class BookAssembler
{
    private const string PlaceSuffix = "_background";
    private const string EveningRoom = "ar_sex_background";

    /// <summary>The placeholder for the partner's drawing in dates with two partners, which can be played with different characters.</summary>
    private const string Partner = "partner";

    private void AddDate(BookScript.Scene date, Scene scene)
    {
        // The chapter stays open until CloseDateChapter, so everything that belongs to the date
        // has to be added between these calls.
        _book.SetDateChapterId(date.Name);
        if (scene == Scene.Room)
            _book.AddDateARChapter(new DateChapter(date.Name, ChapterType.DateAR), date.Name);
        else
            _book.AddDateChapter(new DateChapter(date.Name, _script.IsBookOfDates ? ChapterType.ThreePersonDate : ChapterType.Date), date.Name);

        Add(date.Name + "+start", scene == Scene.Room ? new DateARChapterStart() : new DateChapterStart());
        AddSteps(date.Steps, scene);
        _book.CloseDateChapter();
    }

    private void AddDateChoice(Step choice, Scene scene)
    {
        // The choice's id must be used by PrepareVariants first, because AddBranch sets the id of
        // each answer.
        _book.SetUid(choice.Uid);
        _book.PrepareVariants(new DateMessageVariantsLists());
        foreach (var step in choice.Answers)
            AddBranch(step, DateAnswer(step, scene), scene);
        _book.CloseVariant();
    }

    private DateMessageVariant DateAnswer(Step step, Scene scene)
    {
        // A kiss gets the price id "coins1" on an ordinary date and "gift1" in a room. Another
        // answer keeps its own price, and an empty price becomes Free.
        var isKiss = step.Price == BookRules.Kiss;

        // The price of a kiss follows the player's progress; the id only says which currency colours the line.
        var price = isKiss ? scene == Scene.Room ? EveningPhotoPrice : PhotoPrice : step.Price;
        return new DateMessageVariant(
            Text(step),
            Persons(step),
            price.Length > 0 ? price : Free,
            effect: isKiss ? DateMessageVariant.IntimateEffect : "",
            silent: step.IsDeed ? DateMessageVariant.SilentMark : "");
    }

    private void AddDateDirection(Step step, Scene scene)
    {
        var words = step.Arguments;
        switch (step.Direction)
        {
            case "place":
                // The first word is required, the second is optional: "park" alone gives
                // "park_background", aligned to the center.
                var place = words[0] + PlaceSuffix;
                var align = words.ElementAtOrDefault(1) ?? "center";
                _book.AddBackgroundResourceId(place);
                Add(step.Uid, scene == Scene.Room ? new DateARBackground(place, "", align) : new DateBackground(place, "", align));
                break;
            case "dim":
                Add(step.Uid, new DateARBackgroundSex(EveningRoom, "", "center"));
                break;
            case "enter":
                Add(step.Uid, Character(scene, "show" + Side(words), step));
                break;
            case "leave":
                Add(step.Uid, Character(scene, "hide" + Side(words), step));
                break;
            case "face":
                // A room date knows only "show" and "hide", and resumes with the last "show".
                Add(step.Uid, Character(scene, scene == Scene.Room ? "show" : "", step));
                break;
            case "end":
                Add(step.Uid, scene == Scene.Room ? new DateARChapterEnd() : new DateChapterEnd());
                break;
        }

        // No word and "center" both give no suffix, while "left" gives "_left", so that entering
        // becomes "show_left".
        static string Side(string[] words) => words.FirstOrDefault("center") is var side and not "center" ? "_" + side : "";
    }

    /// <summary>
    /// Builds the character's action in one of three ways. A room date and an ordinary date use the
    /// first drawing, so the script needs at least one; a book of dates uses the placeholder and
    /// tells the partners apart by the step's person, "0" if none is given.
    /// </summary>
    private ChatAction Character(Scene scene, string action, Step step)
    {
        var mood = step.Mood ?? "";
        if (scene == Scene.Room)
        {
            // A room date registers the drawing with the suffix "_atlas", an ordinary date the
            // bare name.
            _book.AddArDateCharacterAtlasId(_drawings[0] + "_atlas");
            return new DateARCharacter(_drawings[0], action) { EmojiId = mood.Length > 0 ? mood : DateCharacter.NeutralEmotion, Look = step.Look };
        }

        if (_script.IsBookOfDates)
            return new DateCharacter(Partner, mood, action, step.Person ?? "0") { Look = step.Look };

        _book.AddDateCharacterAtlasId(_drawings[0]);
        return new DateCharacter(_drawings[0], mood, action, "") { Look = step.Look };
    }
}
