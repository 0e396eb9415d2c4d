using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>
/// The player's whole saved state apart from the books and the preferences.
/// Only <see cref="Manager.ProgressManager"/> changes it. The names are the keys of the save.
/// </summary>
public sealed class PlayerProgressData : IJsonOnDeserialized
{
    public int Coins;
    public int Gifts;

    /// <summary>The player's league score.</summary>
    public int Lights;

    /// <summary>Experience inside the current level.</summary>
    public int CurrentExperience;

    /// <summary>Granted, but not yet shown in the level bar.</summary>
    public int DelayedExperience;
    public int TotalExperience;
    public int PlayerLevel = 1;

    /// <summary>The highest level whose reward has been collected.</summary>
    public int RewardsCollectedLevel = 1;

    public int LivesLoveGame;

    /// <summary>The lives while the application is in the background. They return to <see cref="LivesLoveGame"/> when it is resumed or started again.</summary>
    public int PausedLivesLoveGame;
    public float ProgressLoveGame;
    public int CountPrizeLoveGame;
    public int EventPoints;

    /// <summary>The first deck request makes it 0.</summary>
    public int DeckRefreshCount = -1;

    public Genders Gender;
    public Genders PreferMatchGender;

    /// <summary>The local time from which the next daily reward can be collected.</summary>
    public DateTime LastDailyDateTime;

    /// <summary>Local midnight of the day on which the deck's timer was last set.</summary>
    public DateTime LastProfileRefreshDateTime;

    /// <summary>The local time from which a new deck can be requested.</summary>
    public DateTime ProfileCardsNextRequestDateTime;

    /// <summary>Local midnight of the next daily reset.</summary>
    public DateTime ResetActivitiesDateTime;

    /// <summary>League times are UTC.</summary>
    public DateTime LastUpdateBotsLeague;
    public DateTime StartLeagueDateTime;

    /// <summary>The start of the league week whose prize has been paid, until that week is closed.</summary>
    public DateTime? PaidLeagueWeek;

    /// <summary>The doubling video was watched for the league prize that is waiting to be collected.</summary>
    public bool IsLeaguePrizeDoubled;

    /// <summary>Local.</summary>
    public DateTime LastRewardsCollectedDateTime;

    /// <summary>UTC; unset: never played.</summary>
    public DateTime StartLoveGameDateTime;

    /// <summary>UTC: the start of the cooldown of the shop's rewarded ads.</summary>
    public DateTime LastBankAdsCollectedDateTime;

    /// <summary>Local; unset: nothing is being refilled.</summary>
    public DateTime WheelEnergyTimerStartDateTime;

    public DateTime LastBankAdsFreeCoinsCollectedDateTime;
    public DateTime LastBankAdsFreeGiftsCollectedDateTime;

    /// <summary>Names of characters that a deck has dealt, the longest ago first.</summary>
    public List<string> VisitedProfiles = [];
    public List<string> VisitedProfilesSingles = [];

    /// <summary>The current deck.</summary>
    public List<string> PendingProfiles = [];

    /// <summary>In the order of the chats.</summary>
    public List<string> MatchedProfiles = [];
    public List<string> TutorialMatchedProfiles = [];

    /// <summary>Names of matched characters whose chat has not been opened yet. The first time pays the photo gifts that the match popup showed.</summary>
    public List<string> UnansweredMatches = [];

    public string PlayerName = "Player";
    public string? Language;

    /// <summary>The code of the characters that the player is dealt: "f" or "m".</summary>
    public string? MatchGender;

    /// <summary>The player's gender code in analytics: "m", "f", "v" or "x".</summary>
    public string GenderString = "";

    /// <summary>The player's preference code in analytics: "f", "m", "fm" or "x".</summary>
    public string MatchGenderString = "";
    public string LanguageCode = "en";

    public string AccountName = "";
    public string AccountEmail = "";
    public string AccountUserId = "";

    /// <summary>The states in which this progress was in the account's cloud save. In a cloud save, its own state is the last of them.</summary>
    public SaveHistory CloudHistory = new();

    public bool FirstTutorialFinished;
    public List<bool> FirstTutorialStepFinishedList = [];

    public bool ProfileSingleOfferPurchased;
    public bool ProfilePackOfferPurchased;
    public bool HasDailyCoinsCollectedToday;
    public bool HasDailyGiftsCollectedToday;
    public bool SkipChapterTutorialUsed;
    public bool SingleCharPackMatched;
    public int ShopDailyAdsCoinsUsed;
    public int ShopDailyAdsGiftsUsed;

    /// <summary>True until the player is first short of a currency.</summary>
    public bool NoAdsGracePeriodActive = true;

    public string? LastOpenedProfile;
    public string? PendingArProfile;
    public ARTutorialSteps ARTutotialStep;
    public bool IsShowUnSupportARMessage;
    public bool IsShowNoPermissionCamera;

    public bool IsShowLoveGameActive;
    public bool IsShowFinishLoveGane;
    public bool IsTutorialLoveGamePassed;
    public string? LoveGamePersonActive = "";

    /// <summary>The doubling video was watched for the stage prize that is waiting to be collected.</summary>
    public bool IsPrizeDoubledLoveGame;
    public int CountShowOfferLovegame;
    public bool IsBuyOfferLovegame;

    /// <summary>UTC.</summary>
    public DateTime StartShowOfferLovegame;

    public string? UserId;
    public MatchProfilePackType CurrentProfilePackType;
    public List<string>? Interests;

    public LeagueType CurrentLeague;
    public StatusLeague StatusLeague = StatusLeague.NotAvailable;
    public int CountLeagueBegun;
    public DateTime LastOvertake;
    public int CountOvertake;
    public int DelayOvertakeNoCompleted;
    public DateTime LastResetOvertake;

    public List<TrophyProgressData> TrophiesProgressList = [];

    /// <summary>The next message about a skipped wait; there are six.</summary>
    public int SkipChapterMessageNumber;
    public List<TicketsData> Tickets = [];

    /// <summary>The next free-energy ad of the wheel, from 1.</summary>
    public int WheelFreeEnergyIndex = 1;
    public int WheelFreeEnergyLoopCount;

    /// <summary>All videos watched for the wheel's energy. Without it, nothing would tell of one after the energy has been refilled.</summary>
    public int WheelEnergyVideos;

    /// <summary>The fragments held.</summary>
    public int WheelRewardsProgress;
    public WheelRewardData? WheelProgressReward;

    /// <summary>Wheel rewards that are paid for but not yet collected, oldest first.</summary>
    public List<WheelRewardData> PendingWheelRewards = [];

    /// <summary>Fragment boxes opened.</summary>
    public int WheelProgressRewardCollected;
    public int CurrentEnergyCount;
    public int SpinsCount;

    /// <summary>The starting energy has been granted.</summary>
    public bool WheelFreeEnergy;

    public bool FirstTutorDeckRefresh;
    public bool MigrateTutorial = true;
    public string? UserUid;
    public List<PhotoGiftsData> PhotoGifts = [];
    public List<LootBoxData> LootBoxes = [];
    public List<PaidLootBox> PaidLootBoxes = [];
    public string? AvatarId;

    /// <summary>Local.</summary>
    public DateTime RateUsShowDate;

    /// <summary>Characters whose chat was removed. Matching them again pays no rewards.</summary>
    public List<string>? RemovedChatsProfiles = [];

    public string? DailySpecialCampaign;

    /// <summary><see cref="DailyCurrentDay"/> on the special week's first day. In saves of earlier versions 0, which was almost always right.</summary>
    public int DailySpecialStartDay;

    public List<string>? FinishedDailySpecials = [];

    /// <summary>Daily rewards collected so far.</summary>
    public int DailyCurrentDay;

    /// <summary>The doubling video was watched for the daily reward that is waiting to be collected.</summary>
    public bool IsDailyRewardDoubled;

    public int StageTotem;
    public int CountGetRewardTotem;
    public bool IsOpenTotem;

    /// <summary>The totem's first, introductory reward was collected.</summary>
    public bool IsShowTotemTutorial;

    /// <summary>UTC.</summary>
    public DateTime TotemReceiptStartDateTime;
    public List<Currency> TotemGetRewards = [];

    public List<MultipleDatesSave> TripleDateSaves = [];

    /// <summary>Answers given on dates and at the juice bar. Those in chats are in the books' records.</summary>
    public int DateAnswers;

    /// <summary>The player has joined the running holiday event.</summary>
    public bool IsShowStartEvent;
    public bool IsExchangeEventPoints;

    /// <summary>UTC.</summary>
    public DateTime EventStartDateTime;

    /// <summary>Received from the offerwall, not yet paid out.</summary>
    public int OfferwallCredits;

    /// <summary>See <see cref="Waits.EndOf"/>.</summary>
    public Dictionary<long, long> CorrectedWaits = [];

    /// <inheritdoc cref="BookProgressData.SavedByNewerVersion"/>
    [JsonExtensionData]
    public Dictionary<string, JsonElement>? SavedByNewerVersion { get; set; }

    void IJsonOnDeserialized.OnDeserialized() => SetValuesOnDeserialized();

    /// <summary>Fills in fields that are null or missing, as in saves of earlier versions.</summary>
    public void SetValuesOnDeserialized()
    {
        PlayerLevel = Math.Max(1, PlayerLevel);
        StageTotem = Math.Max(0, StageTotem);
        RewardsCollectedLevel = Math.Max(1, RewardsCollectedLevel);
        WheelFreeEnergyIndex = Math.Max(1, WheelFreeEnergyIndex);

        PlayerName ??= "Player";
        GenderString ??= "";
        MatchGenderString ??= "";
        LanguageCode ??= "en";
        CorrectedWaits ??= [];
        AccountName ??= "";
        AccountEmail ??= "";
        AccountUserId ??= "";

        CloudHistory ??= new();
        CloudHistory.States = Complete(CloudHistory.States);
        Tickets = Complete(Tickets);
        TutorialMatchedProfiles = Complete(TutorialMatchedProfiles);
        UnansweredMatches = Complete(UnansweredMatches);
        VisitedProfilesSingles = Complete(VisitedProfilesSingles);
        VisitedProfiles = Complete(VisitedProfiles);
        PhotoGifts = Complete(PhotoGifts);
        LootBoxes = Complete(LootBoxes);
        PaidLootBoxes = Complete(PaidLootBoxes);
        TripleDateSaves = Complete(TripleDateSaves);
        TotemGetRewards = Complete(TotemGetRewards);
        PendingWheelRewards = Complete(PendingWheelRewards);
        PendingProfiles = Complete(PendingProfiles);
        MatchedProfiles = Complete(MatchedProfiles);
        FirstTutorialStepFinishedList = Complete(FirstTutorialStepFinishedList);
        TrophiesProgressList = Complete(TrophiesProgressList);

        if (LoveGamePersonActive == "")
            LoveGamePersonActive = ProgressLoveGame == 0 ? "lovegame_vi" : "lovegame_viola";
    }

    /// <summary>The cloud stores all times as UTC. Converts the local-time fields back; unset times stay unset.</summary>
    public void UseLocalTimes(TimeZoneInfo zone)
    {
        TurnLocal(ref LastDailyDateTime, zone);
        TurnLocal(ref LastProfileRefreshDateTime, zone);
        TurnLocal(ref ProfileCardsNextRequestDateTime, zone);
        TurnLocal(ref ResetActivitiesDateTime, zone);
        TurnLocal(ref LastRewardsCollectedDateTime, zone);
        TurnLocal(ref WheelEnergyTimerStartDateTime, zone);
        TurnLocal(ref RateUsShowDate, zone);
    }

    public override string ToString() =>
        $"StatusLeague = {StatusLeague}CurrentLeague = {CurrentLeague}StartLeagueDateTime = {StartLeagueDateTime}";

    private static List<T> Complete<T>(List<T>? list)
    {
        list?.RemoveAll(static item => item is null);
        return list ?? [];
    }

    private static void TurnLocal(ref DateTime time, TimeZoneInfo zone) => time = time.ToLocal(zone);
}
