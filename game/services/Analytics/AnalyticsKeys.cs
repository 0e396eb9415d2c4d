/*
 * Fixes, as static data, the name of each analytics event, the outlets in its mask and the order
 * of its parameter names. AnalyticsManager's back-end methods pick an entry and pass bare values,
 * so the order of names is a contract with the caller: moving, adding or dropping one means
 * changing the call too. Static fields initialise in textual order, so the shared arrays must stay
 * above the entries that spread them; a null array there would throw and make the whole class
 * unusable. The entries are built once, when the class is initialised.
 */
using static Kestrune.Data.AnalyticsParameters;
using static Kestrune.Data.Enums.AnalyticsType;

namespace Kestrune.Data;

/// <summary>The event catalogue. Keep the misspelt names: the dashboards depend on them.</summary>
public static class AnalyticsKeys
{
    private const AnalyticsType Attribution = AnalyticsType.QuendraAppsFlyer;
    /// <summary>
    /// The usual mask for gameplay events. The flags combine with |, so GameAndAttribution names
    /// these three outlets and the attribution one.
    /// </summary>
    private const AnalyticsType Game = Flurry | FireBase | Zestiva;
    private const AnalyticsType GameAndAttribution = Game | Attribution;

    /// <summary>
    /// Spreading this adds three names in a fixed order: CoinsGet becomes PersonLevel,
    /// DaysSinceInstall, SessionNumber, MinutesInGame, cost, id.
    /// </summary>
    private static readonly string[] Session = [DaysSinceInstall, SessionNumber, MinutesInGame];
    /// <summary>
    /// Leads the back-end entries that carry the player's snapshot. SendToBackEnd puts the result
    /// of BackEndHeader, with the random event id first, ahead of the caller's values, so callers
    /// pass only what follows these five names.
    /// </summary>
    private static readonly string[] Header = [EventId, "progress", "prim_res_balance", "social_progress", "interests"];
    /// <summary>
    /// Must follow Header, which it spreads. Chat and FirstChapter hold this same array, so a
    /// change here alters both. ChatFb fills person_level with the chapter index and msg with the
    /// action's unique id.
    /// </summary>
    private static readonly string[] ChatParameters =
        [.. Header, "event_type", Person, "person_gender", "is_vip_person", "person_level", "msg"];

    // Story, dates and photos.
    public static readonly AnalyticsEvent StartChapter = new(
        "chaper_start", Game, Person, "chapter_number", "chapter_type", SessionNumber, "gender_type_character", "chapter_unlock_type");
    /// <summary>
    /// Has StartChapter's names in the same order, without chapter_unlock_type at the end.
    /// </summary>
    public static readonly AnalyticsEvent EndChapter = new(
        "chaper_finished", Game, Person, "chapter_number", "chapter_type", SessionNumber, "gender_type_character");
    public static readonly AnalyticsEvent StartArChapter = new("vip_start", Game, Person, SessionNumber, "gender_type_character");
    public static readonly AnalyticsEvent EndArChapter = new("vip_finish", Game, Person, SessionNumber, "gender_type_character");
    public static readonly AnalyticsEvent ArTutorial = new("tutorial_vip", Game, "action", MinutesInGame, SessionNumber);
    public static readonly AnalyticsEvent MessageSpent = new(
        "message_spent", Game, Person, "msg_uid", "msg_source", "lang", "currency", "price", "gender_type_character");
    public static readonly AnalyticsEvent SkipChapter = new(
        "skip_chapter", Game, Person, "gender_type_character", "chapter_number", "price", "chapter_cost_multiplier", "source_skip_chapter");
    public static readonly AnalyticsEvent OfflinePopup = new("show_popup_offline", Game, Person, "popup_action");
    /// <summary>
    /// The only entry of this group that also goes to attribution.
    /// </summary>
    public static readonly AnalyticsEvent StartDate = new("start_date", GameAndAttribution, Person, "date_id", "gender_type_character");
    public static readonly AnalyticsEvent PhotoUnlock = new("photo_unlock", Game, Person, "photo_id", "gender_type_character");
    public static readonly AnalyticsEvent PhotoPurchase = new(
        "photo_purchase", Game, Person, "photo_id", "source_photo", "currency", "price", "gender_type_character", "photo_type");
    public static readonly AnalyticsEvent PhotoGiftPurchase = new(
        "photogifts_unlocked", Game, Person, "photo_id", "photogifts_type_unlocked", "price", "gender_type_character");
    public static readonly AnalyticsEvent ShowGallery = new("show_gallery", Game, Person, "source_gallery", "gender_type_character");

    // The start, the menu and its popups.
    public static readonly AnalyticsEvent Funnel = new("ftue_funnel", Flurry | FireBase, "step");
    public static readonly AnalyticsEvent PopupShow = new("popup_show", Game, "popup_name");
    public static readonly AnalyticsEvent PopupClose = new("popup_close", Game, "popup_name");
    public static readonly AnalyticsEvent SelectGender = new("start_game", Game, "gender_type_player");
    public static readonly AnalyticsEvent SelectInterest = new("profile_interests", Game, "profile_interests_choice", "gender_type_player");
    /// <summary>
    /// Minutes come before the session number here, as in ArTutorial and TutorialLike. Session has
    /// them the other way round and adds the days since install, so it cannot replace the two
    /// names.
    /// </summary>
    public static readonly AnalyticsEvent Match = new(
        "action_cards", Game, "action", "profiles_pack", "is_ar_profile", Person, MinutesInGame, SessionNumber, "gender_type_character");
    public static readonly AnalyticsEvent TutorialLike = new("tutor_like", Game, MinutesInGame, SessionNumber);
    /// <summary>
    /// With no names given, Parameters is an empty list, not null.
    /// </summary>
    public static readonly AnalyticsEvent MatchTutorialClose = new("match_screen_tutorial_close", GameAndAttribution);
    public static readonly AnalyticsEvent MatchPopupClose = new("match_popup_close", Game);
    public static readonly AnalyticsEvent MainScreenButton = new("main_screens", Game, "button", SessionNumber);
    public static readonly AnalyticsEvent ProfileButton = new("profile_button", Game, "button");

    // Currencies, levels, shop and adverts.
    public static readonly AnalyticsEvent CoinsGet = new("all_coins_get", Game, [PersonLevel, .. Session, "cost", "id"]);
    public static readonly AnalyticsEvent PresentsGet = new("all_presents_get", Game, [PersonLevel, .. Session, "cost", "id"]);
    /// <summary>
    /// Eight names: level, person and number of photos, then Session's three, then source and
    /// value. PresentsSpent repeats the list, so change both together to keep them alike.
    /// </summary>
    public static readonly AnalyticsEvent CoinsSpent = new(
        "all_coins_spent", Game, [PersonLevel, Person, PhotosNumber, .. Session, "sourse_type", "value"]);
    public static readonly AnalyticsEvent PresentsSpent = new(
        "all_presents_spent", Game, [PersonLevel, Person, PhotosNumber, .. Session, "sourse_type", "value"]);
    public static readonly AnalyticsEvent TicketsGet = new("tickets_get", Game, Person, "ticket_count", "tickets_source");
    /// <summary>
    /// Seven names, starting with Session's three. Unlike CoinsGet, it leaves out PersonLevel.
    /// </summary>
    public static readonly AnalyticsEvent LootBoxBuy = new(
        "photogifts_get", Game, [.. Session, "lootbox_id", "photogifts_id", "photogifts_count", "lootbox_buy_count"]);
    public static readonly AnalyticsEvent GainExperience = new("get_experience", Game, "level", "exp_source", "exp_count", "gender_type_player");
    public static readonly AnalyticsEvent LevelUp = new(
        "player_level_up", Game, "level", SessionNumber, "gender_type_player", "is_player_take_tournaments", "minutes_between_levels");
    public static readonly AnalyticsEvent OpenShop = new("bank_open", Game, "sections_choice", "bank_source");
    public static readonly AnalyticsEvent SelectShopTab = new("bank_select_section", Game, "sections_choice");
    public static readonly AnalyticsEvent ShopAdvert = new("ad_bank_reward", Game, "show_reward_bank_times", SessionNumber);
    public static readonly AnalyticsEvent Advert = new("ad_placements", Game, "placements", SessionNumber);
    public static readonly AnalyticsEvent SympathyReward = new(
        "show_sympathy_reward", Game,
        Person, "gender_type_character", "chapter_number", "sympathy_reward_point", "sympathy_reward_multiplier", "chapter_unlock_type");

    // Wheel, love game, trophies and league.
    public static readonly AnalyticsEvent ShowWheel = new("enter_wheel_game", Game, "level", "energy", SessionNumber);
    public static readonly AnalyticsEvent SpinWheel = new("wheel_spin", Game, "reward", "energy_spent", "tutorial_spins", SessionNumber);
    public static readonly AnalyticsEvent StartLoveGame = new("start_love_game", Game, "reward_stage", SessionNumber);
    public static readonly AnalyticsEvent LoveGamePack = new("love_game_pack", Game, "moves_over_popup", "is_start_game", SessionNumber);
    public static readonly AnalyticsEvent LoveGameTutorial = new("love_game_tutor", Game, "action_tutor", SessionNumber);
    public static readonly AnalyticsEvent TrophyUnlocked = new(
        "achievements_unlocked", Game, "achievements_id", "achievements_stage", SessionNumber);
    public static readonly AnalyticsEvent TrophyCollected = new(
        "achievements_collect", Game, "achievements_id", "achievements_stage", SessionNumber);
    public static readonly AnalyticsEvent StartTournament = new(
        "start_tournament", Game, "gender_type_player", "tournament_number", "current_league", SessionNumber);
    /// <summary>
    /// The added finish_league stands before SessionNumber, which is therefore fifth here but
    /// fourth in StartTournament.
    /// </summary>
    public static readonly AnalyticsEvent FinishTournament = new(
        "finish_tournament", Game, "gender_type_player", "tournament_number", "current_league", "finish_league", SessionNumber);
    public static readonly AnalyticsEvent TournamentFires = new(
        "get_fires_tournament", Game, "tournament_fires_get", "current_league", Person);

    // Attribution and revenue.
    public static readonly AnalyticsEvent LessThanOneWeek = new("af_less_one_week", Attribution);
    /// <summary>
    /// The weekly entries have no parameters, so the event name alone tells which period is meant.
    /// </summary>
    public static readonly AnalyticsEvent OneWeek = new("af_one_week", Attribution);
    public static readonly AnalyticsEvent TwoWeeks = new("af_two_weeks", Attribution);
    public static readonly AnalyticsEvent ThreeWeeks = new("af_three_weeks", Attribution);
    public static readonly AnalyticsEvent FourWeeks = new("af_four_weeks", Attribution);

    /// <summary>Indexed by the number of hot photos bought in the book: the first to the fifth.</summary>
    public static readonly IReadOnlyList<AnalyticsEvent> HotPhotoPurchases =
        [.. Enumerable.Range(1, 5).Select(static number => new AnalyticsEvent($"af_hot_photo_purchase_{number}", FireBase | Attribution))];

    /// <summary>
    /// The value comes before the currency here, while the impression entries have the currency
    /// first.
    /// </summary>
    public static readonly AnalyticsEvent TotalRevenue = new("total_revenue", FireBase, "value", "currency");
    public static readonly AnalyticsEvent TotalRevenueOfTwelve = new("total_revenue_ad12", FireBase, "value", "currency");

    public static readonly AnalyticsEvent Impression = new(
        "ad_impression", FireBase, "ad_platform", "ad_source", "ad_unit_name", "currency", "value");
    /// <summary>
    /// The added ad_format takes fourth place and moves currency to fifth and value to sixth, so
    /// values ordered for Impression do not fit here.
    /// </summary>
    public static readonly AnalyticsEvent MediatedImpression = new(
        "ad_impression_mediation", FireBase, "ad_platform", "ad_source", "ad_unit_name", "ad_format", "currency", "value");
    public static readonly AnalyticsEvent RewardedImpression = new("ad_reward", FireBase);

    // Back-end events.
    public static readonly AnalyticsEvent Authentication = new(
        "bq_auth", FireBase,
        [.. Header, "second_res_balance", "spin_res_balance", "current_lang", "quendraid", "googleid", "appleid", "supportid", "afid"]);
    /// <summary>
    /// Takes only the event id from the header names, so it lists no snapshot of the player's
    /// state.
    /// </summary>
    public static readonly AnalyticsEvent SessionEnded = new("bq_session", FireBase, EventId, "start_ts", "end_ts");
    /// <summary>
    /// ResourceMovementFb passes its values in this order: resource id, placement, value, movement
    /// type, total value and extra parameters. So item_type holds the placement and item_status the
    /// total.
    /// </summary>
    public static readonly AnalyticsEvent ResourceMovement = new(
        "bq_resource_movement", FireBase, [.. Header, "item_id", "item_type", "value", "direction", "item_status", Numbered]);
    /// <summary>
    /// Numbered comes straight after the header here, not last, because AdvertisingFb passes the
    /// advert's parameters before its type, placement and revenue.
    /// </summary>
    public static readonly AnalyticsEvent Advertising = new("bq_advertising", FireBase, [.. Header, Numbered, "adv_type", "adv_point", "revenue"]);
    public static readonly AnalyticsEvent Chat = new("bq_chat", FireBase, ChatParameters);
    /// <summary>
    /// ChatFirstChapterFb fixes event_type to "message" and person_level to 0, the index of the
    /// first chapter.
    /// </summary>
    public static readonly AnalyticsEvent FirstChapter = new("bq_chat_chapter_0", FireBase, ChatParameters);
    /// <summary>
    /// DailyFb reports the day modulo 7 as p1, so day 7 gives 0 and day 8 gives 1. The other three
    /// take the special character's bundle id, gender and VIP flag, and are null without a
    /// character.
    /// </summary>
    public static readonly AnalyticsEvent DailyReward = new("bq_daily_reward", FireBase, [.. Header, "p1", "p4", "p5", "p6"]);
    /// <summary>
    /// DeleteChatFb sends is_vip_person as 1 for a paid profile and 0 otherwise, and puts the
    /// chapter index in person_level.
    /// </summary>
    public static readonly AnalyticsEvent DeletePerson = new(
        "bq_delete_person", FireBase, [.. Header, Person, "person_gender", "is_vip_person", "person_level"]);
    public static readonly AnalyticsEvent LevelUpOfBackEnd = new("bq_levelup", FireBase, [.. Header, "level"]);
    /// <summary>
    /// TestFb sends this without the header: user_data is a single string holding a JSON object
    /// with level, exp and coin.
    /// </summary>
    public static readonly AnalyticsEvent JsonTest = new("bq_json_test", FireBase, "user_data");
    /// <summary>
    /// BqCustomEvent passes the kind's name as item_type, then pairs whose keys count from one: the
    /// first value is p1, the second p2.
    /// </summary>
    public static readonly AnalyticsEvent Custom = new("bq_custom_event", FireBase, [.. Header, "item_type", Numbered]);
}
