using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>One step of a story: a line, a photo, a choice, the end of a chapter.</summary>
[JsonDerivedType(typeof(Message), nameof(Message))]
[JsonDerivedType(typeof(CustomLocalizedMessage), nameof(CustomLocalizedMessage))]
[JsonDerivedType(typeof(Photo), nameof(Photo))]
[JsonDerivedType(typeof(ChatPhoto), nameof(ChatPhoto))]
[JsonDerivedType(typeof(ExtraPhoto), nameof(ExtraPhoto))]
[JsonDerivedType(typeof(ChatExtraPhoto), nameof(ChatExtraPhoto))]
[JsonDerivedType(typeof(ChapterPhoto), nameof(ChapterPhoto))]
[JsonDerivedType(typeof(GiftsPhoto), nameof(GiftsPhoto))]
[JsonDerivedType(typeof(SympathyRewardData), nameof(SympathyRewardData))]
[JsonDerivedType(typeof(Sympathy), nameof(Sympathy))]
[JsonDerivedType(typeof(ChapterStart), nameof(ChapterStart))]
[JsonDerivedType(typeof(ChapterEnd), nameof(ChapterEnd))]
[JsonDerivedType(typeof(Like), nameof(Like))]
[JsonDerivedType(typeof(ChatDownloadActionData), nameof(ChatDownloadActionData))]
[JsonDerivedType(typeof(MessageVariantsLists), nameof(MessageVariantsLists))]
[JsonDerivedType(typeof(MessageVariant), nameof(MessageVariant))]
[JsonDerivedType(typeof(SmileVariantsLists), nameof(SmileVariantsLists))]
[JsonDerivedType(typeof(SmileVariant), nameof(SmileVariant))]
[JsonDerivedType(typeof(Date), nameof(Date))]
[JsonDerivedType(typeof(DateAR), nameof(DateAR))]
[JsonDerivedType(typeof(DateBackground), nameof(DateBackground))]
[JsonDerivedType(typeof(DateCharacter), nameof(DateCharacter))]
[JsonDerivedType(typeof(DateNarration), nameof(DateNarration))]
[JsonDerivedType(typeof(DateOtherPersonMessageData), nameof(DateOtherPersonMessageData))]
[JsonDerivedType(typeof(DateMessageVariantsLists), nameof(DateMessageVariantsLists))]
[JsonDerivedType(typeof(DateMessageVariant), nameof(DateMessageVariant))]
[JsonDerivedType(typeof(DateChapterStart), nameof(DateChapterStart))]
[JsonDerivedType(typeof(DateChapterEnd), nameof(DateChapterEnd))]
[JsonDerivedType(typeof(DateARCharacter), nameof(DateARCharacter))]
[JsonDerivedType(typeof(DateARBackground), nameof(DateARBackground))]
[JsonDerivedType(typeof(DateARBackgroundSex), nameof(DateARBackgroundSex))]
[JsonDerivedType(typeof(DateARChapterStart), nameof(DateARChapterStart))]
[JsonDerivedType(typeof(DateARChapterEnd), nameof(DateARChapterEnd))]
public abstract class ChatAction : IChatAction
{
    /// <summary>Set on replayed and resumed actions: they show at once, without typing or waiting.</summary>
    [JsonIgnore]
    public bool NoDelayFinished { get; set; }

    /// <summary>The index path: chapter, position, then answer number and position for every choice it lies in.</summary>
    public List<int> Index { get; set; } = [];

    public string UID { get; set; } = "";

    public abstract string Type { get; set; }

    public virtual bool ShowAvatar => false;

    /// <summary>The key of the action in the book and in the player's progress.</summary>
    public virtual string ChatActionUid => UID;

    public virtual bool ContainsActionsList => false;

    public int ChapterIndex => Index[0];

    /// <summary>The action and everything nested in it, depth first.</summary>
    public virtual List<ChatAction> GetAllActions() => [this];

    public virtual List<ChatAction> GetActionsList() => [this];

    /// <summary>The branches inside the action.</summary>
    public virtual List<List<ChatAction>> GetAllActionsVariants() => [[this]];

    /// <summary>What follows when this answer is chosen.</summary>
    public virtual List<ChatAction> GetAllActions(int variant) => [this];

    public virtual List<ChatAction> GetAllActions(string id) => [this];

    public void SetIndex(List<int> index, string uid)
    {
        Index = index;
        UID = uid;
    }

    public List<int> GetIndex() => Index;

    /// <summary>A shallow copy: lists and nested actions are shared with the original.</summary>
    public ChatAction Clone() => (ChatAction)MemberwiseClone();

    public override string ToString() => ChatActionUid;
}
