/*
 * Checks that rewards and purchases survive a kill at the moment they are granted. A table
 * describes each case by how to set it up, how to reach it from the menu and which buttons to tap.
 * The test plays the case once while a frame handler records holdings and save files around each
 * change, then restores each recorded state, restarts and plays on. Totals of what the player
 * owns, written as text, are compared with those of the uninterrupted run. Because play resumes
 * from half-finished states, the steps that lead to a grant must cope with it having been made
 * already.
 */
using Kestrune.Controllers;
using Kestrune.Monkey;
using Kestrune.Tests.Dates;
using Kestrune.Tests.Galleries;
using Kestrune.Tests.League;
using Kestrune.Tests.Minigames;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Economy;

/// <summary>
/// The kinds of rewards and purchases. Each is played once without a kill, and then again from the saves before and after every frame
/// that has changed what the player owns. The player must end up with the same each time: nothing is lost, paid twice, or charged
/// without being delivered.
/// </summary>
public sealed class GrantTests
{
    /// <summary>
    /// The keys are also the test names, so an entry added here is run without further
    /// registration. The lambdas capture nothing, which leaves the game passed in as their source
    /// of state.
    /// </summary>
    private static readonly Dictionary<string, Grant> Grants = new()
    {
        ["level"] = new()
        {
            Prepare = static game => game.Progress.AddExperience(game.Progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false),
            Taps = ["Collect"],
        },
        ["new player's gift"] = new()
        {
            Prepare = static game => (game.Record.FirstTutorialFinished, game.Record.FirstTutorialStepFinishedList) = (false, [true, true, true]),
            Taps = ["Collect"],
        },
        ["doubled daily reward"] = new() { Prepare = DailyPlayer.MakeDailyRewardDue, Taps = ["Double", "Collect"] },
        ["seventh day of a special week, and the first hello"] = new() { Prepare = PrepareSeventhDay, Begin = SayHello, Taps = ["Chat", "Collect"] },
        ["seventh day when everybody has been met"] = new()
        {
            Prepare = static game =>
            {
                MenuPlayer.KnowJuiceBar();
                // With the whole list matched beforehand, the seventh day has nobody new to
                // introduce, so this case taps no chat.
                game.Record.MatchedProfiles = [.. game.Progress.GetProfilesMyGenderStory().Select(static profile => profile.ProfileName)];
                PrepareSeventhDay(game);
            },
            Taps = ["Collect"],
        },
        ["daily card"] = new() { With = ["cards"], Prepare = DailyPlayer.MakeDailyRewardDue, Taps = ["Top card"] },
        ["second daily card"] = new() { With = ["cards"], Prepare = static _ => PreferencesManager.IsDailyDealOwed = true, Taps = ["Top card"] },
        ["match"] = new()
        {
            Begin = static game =>
            {
                SayHello(game);
                // A restart may come after the spin was saved. Spinning again then would add a
                // second match that the uninterrupted run does not have.
                if (game.Progress.GetMatchedProfiles().Count == 0)
                    game.Tap("Spin");
            },
            Taps = ["Chat", "Collect"],
        },
        ["spin that meets an old match"] = new()
        {
            Prepare = static game => game.Record.MatchedProfiles.Add(NextCard(game).ProfileName),
            Begin = static game =>
            {
                // Prepare has put the top card among the old matches. If a restored save already
                // shows an unmatched card on top, the spin is behind us and another one would be
                // an extra.
                if (game.Progress.IsMatched(NextCard(game)))
                    game.Tap("Spin");
            },
            Taps = ["Collect"],
        },
        ["more characters"] = new()
        {
            Prepare = static game => game.Record.Coins = 60,
            Begin = static game =>
            {
                // After a restart that follows the purchase, showing the offer again could sell
                // the pack twice.
                if (game.Progress.ProfilePackOfferPurchased)
                    return;

                game.Progress.ClearPendingProfiles();
                game.Get<OutOfProfilesController>().Show();
            },
            Taps = ["Pack"],
        },
        ["smile"] = new()
        {
            Prepare = static game => ReadTo(game, static action => action is SmileVariantsLists),
            Begin = OpenStory,
            Taps = ["smile_joy", "Choose a smile"],
        },
        ["paid answer, its reward, a like and the end of a chapter"] = new()
        {
            Prepare = static game => ReadTo(game, static action => action.UID == "ns42+choice"),
            Begin = OpenStory,
            Taps = ["Two coats touching", "Collect"],
        },
        ["doubled end of a chapter, a skip and a photo during a holiday"] = new()
        {
            Prepare = static game =>
            {
                BeginHoliday(game);
                ReadTo(game, static action => action is ChapterEnd);
                // Assigned after the holiday has begun and the story is in place, so Prepare ends
                // with exactly 17 gifts whatever those steps did to the number.
                game.Record.Gifts = 5 + 12;
            },
            Begin = OpenStory,
            Taps = ["Double", "Collect", "Skip the wait", "Write first", "Buy the evening photo"],
        },
        ["room date"] = new()
        {
            Prepare = static game => new RoomPlayer(game).WithMoney(),
            Begin = static game => Fire(game, new ShowPurchaseArDatePopupSignal { ProfileData = new RoomPlayer(game).Profile }),
            Taps = ["Invite over", "Back to the date"],
        },
        ["gallery's photo during a holiday"] = new()
        {
            Prepare = static game =>
            {
                BeginHoliday(game);
                // The object is thrown away: it is constructed for what its constructor does to
                // the game.
                _ = new Collector(game, chapter: 2);
                game.Record.Coins = 25;
            },
            Begin = static game =>
            {
                Fire(game, new ShowProfileGalleryPopupSignal { ProfileData = Amelie(game) });
                game.Tap("amelie_listening");
            },
            Taps = ["Unlock"],
        },
        ["first gifts and the photo that they buy"] = new()
        {
            Prepare = static game => _ = new Collector(game, chapter: 2),
            Begin = static game => Fire(game, new ShowGiftsGalleryPopupSignal { ProfileData = Amelie(game), IsNormal = true }),
            Taps = ["Give"],
        },
        ["wheel and its box"] = new()
        {
            Prepare = static game => (game.Record.CurrentEnergyCount, game.Record.WheelRewardsProgress) = (1, 8),
            Begin = static game =>
            {
                const int ThreeFragments = 9;
                // Scripted in Begin, before the wheel opens, so that each replay after a restart
                // is given the same outcome as the first run.
                game.Script(ThreeFragments);
                game.OpenWheel();
                game.Tap("Fragments");
            },
            Taps = ["Prize", "Spin the wheel"],
        },
        ["wheel's last video"] = new()
        {
            Prepare = static game => (game.Record.WheelFreeEnergyIndex, game.Record.WheelFreeEnergyLoopCount) = (3, 2),
            Begin = static game =>
            {
                game.OpenWheel();
                game.Tap("Free energy");
            },
            Taps = ["Prize", "Watch a video"],
        },
        ["what the last run left open"] = new()
        {
            Prepare = static game =>
            {
                // Leaves a wheel reward of 5 coins and a box with 3 gifts waiting at once. Nothing
                // has to be opened in Begin, and Collect is preferred to Box when both are on
                // screen.
                game.Progress.AddPendingWheelReward(new() { WheelRewardType = WheelRewardType.Coins, Count = 5 });
                game.Progress.KeepLootBox(LootboxType.Lootbox1, [new(PhotoGiftsType.GiftCar, 3)]);
            },
            Taps = ["Collect", "Box"],
        },
        ["shop's box"] = new() { Prepare = static game => game.Record.Coins = 60, Begin = OpenShop, Taps = ["Collect", "Box", "Buy Lootbox1"] },
        ["shop's gift"] = new() { Begin = OpenShop, Taps = ["Get it free"] },
        ["shop's last video"] = new()
        {
            Prepare = static game =>
            {
                game.Progress.CollectFreeAdsButton(Currency.Coins);
                // One below the maximum leaves a single video for the day. It is set after the
                // free collection, so that call cannot shift the count.
                game.Record.ShopDailyAdsCoinsUsed = game.Get<GameDataManager>().MaxShopDailyAdsCoinsCount - 1;
            },
            Begin = static game =>
            {
                // The shop never offers two videos within a minute.
                game.Sleep(TimeSpan.FromMinutes(1));
                OpenShop(game);
            },
            Taps = ["Watch"],
        },
        ["love game's doubled prize"] = new()
        {
            Prepare = static game => game.BeginLoveGame(lives: 3, score: 30),
            Begin = Archer.EnterLoveGame,
            Taps = ["Double", "Collect", "Box"],
        },
        ["love game's pack"] = new()
        {
            Prepare = static game =>
            {
                game.BeginLoveGame(lives: 0);
                game.Record.Coins = 100;
            },
            Begin = Archer.EnterLoveGame,
            Taps = ["Buy the box"],
        },
        ["totem"] = new()
        {
            Prepare = static game => (game.Record.IsOpenTotem, game.Record.IsShowTotemTutorial) = (true, true),
            Begin = static game =>
            {
                // Replaced on each start rather than once in Prepare, because this is balance data
                // and not part of the player's record. The single entry makes the reward coins.
                game.Get<TotemBalanceData>().TotemRewards = [new() { Currency = Currency.Coins }];
                game.Tap("Profile");
            },
            Taps = ["Collect"],
        },
        ["trophy"] = new()
        {
            Prepare = static game => Fire(game, new UpdateTrophySignal { TrophyId = Trophy.trophy_messages, TrophyValue = 20 }),
            Begin = static game =>
            {
                Fire(game, new ShowTrophyPopupSignal());
                // The popup is shown after each start, but a save from after the collection has no
                // reward left, and a tap on its button would have no target.
                if (game.Get<TrophyManager>().HaveUnlockedRewards)
                    game.Tap("Collect trophy_messages");
            },
        },
        ["offerwall"] = new() { Prepare = static game => game.Progress.AddOfferWallCurrency(120), Begin = static game => Fire(game, new ShowTrophyPopupSignal()) },
        ["end of a holiday"] = new()
        {
            Prepare = static game =>
            {
                // The holiday must be joined before its points are set, and the points must be
                // there before the 21 days pass. There is no Begin and there are no taps, so
                // entering the menu has to be enough to bring the reward.
                BeginHoliday(game);
                game.Record.EventPoints = 62;
                game.Sleep(TimeSpan.FromDays(21));
                game.PutOffDailyReward();
            },
        },
        ["league's doubled prize"] = new()
        {
            With = ["league"],
            Prepare = static game =>
            {
                game.ReachLeague();
                // The place has to be taken before the week passes, since the prize belongs to the
                // finished league.
                game.TakePlace(15);
                game.Sleep(TimeSpan.FromDays(7));
                game.PutOffDailyReward();
            },
            Begin = static game => game.Tap("League tab"),
            Taps = ["See my league", "Get my prize", "Double", "Collect"],
        },
    };

    public static TheoryData<string> Names() => [.. Grants.Keys];

    /// <summary>
    /// Plays the case to its end without interruption to learn the expected holdings and the
    /// moments worth a kill, then replays it from each of those moments. Prepare is not repeated,
    /// because its effects are in the saves.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void A_kill_right_before_or_after_a_grant_changes_nothing(string name)
    {
        var grant = Grants[name];
        using var game = MenuPlayer.Start(new() { With = grant.With });
        grant.Prepare(game);
        game.Advance(0.1);

        // This look flushes the prepared state to disk before the kill. It also serves as the
        // first "before", so a grant made during the start is noticed too.
        var (last, kills) = (Look(game), new List<Moment>());
        game.Kill();
        game.Restart();
        game.Get<FrameLoop>().FrameEndedEvent += () =>
        {
            // Holdings cannot be compared until the progress is loaded. The skipped frames leave
            // the last look as it was, so a change made while loading shows up in the first loaded
            // frame.
            if (!game.Progress.IsProgressLoaded)
                return;

            var now = Look(game);
            // Going from 5 coins to 10 adds two moments, one with the saves for 5 and one with
            // those for 10. If the next frame changes the holdings as well, the moment in between
            // is added twice.
            if (now.Owned != last.Owned)
                kills.AddRange([last, now]);
            last = now;
        };
        Take(game, grant);
        var expected = Owned(game);
        // Without a recorded change the loop below would have nothing to replay, and a case that
        // granted nothing would pass.
        Assert.NotEmpty(kills);

        foreach (var kill in kills)
        {
            // The game is killed before its files are replaced, so that it cannot write over them,
            // and restarted afterwards, so that it loads the restored ones.
            game.Kill();
            Restore(kill.Saves);
            game.Restart();
            Take(game, grant);
            Assert.True(Owned(game) == expected, $"Killed with    {kill.Owned}\nlater has      {Owned(game)}\nwithout a kill {expected}");
        }
    }

    /// <summary>Taps the wanted buttons as they appear, until nothing has happened for longer than the end of a special week takes.</summary>
    private static void Take(GameDriver game, Grant grant)
    {
        MenuPlayer.EnterMenu(game);
        grant.Begin(game);
        // A pass lasts 3 seconds. A tap or a change sets the count to 0 and the loop raises it to
        // 1, so four quiet passes, or 12 seconds, end the wait. The empty starting text makes the
        // first pass count as a change if the player owns anything.
        for (var (quiet, owned) = (0, ""); quiet < 5; quiet++)
        {
            // The order of the taps decides when several buttons are visible: with Double before
            // Collect, the prize is doubled before it is taken. A part of the name is enough to
            // match, so a short word can also hit a longer name.
            var button = grant.Taps.FirstOrDefault(wanted => game.Names.Any(name => name.Contains(wanted)));
            if (button is not null)
                game.Tap(button);
            game.Advance(3);
            // Holdings are read after the 3 seconds, so a reward that arrives late, without a tap,
            // also keeps the loop going.
            if (button is not null || Owned(game) != owned)
                (quiet, owned) = (0, Owned(game));
        }
    }

    /// <summary>By kind, because it is drawn at random whose tickets are won.</summary>
    private static string Owned(GameDriver game) => string.Join(", ",
        from holding in Holdings.Of(game.Progress).All
        group holding.Value by Holdings.KindOf(holding.Key) into kind
        where kind.Sum() != 0
        select $"{kind.Sum()} {kind.Key}");

    private static Moment Look(GameDriver game)
    {
        // Writes that are still queued must reach the disk first, or the copied files would be
        // older than the holdings noted beside them.
        game.Get<FileWriter>().Flush();
        return new(Owned(game), Directory.GetFiles(game.Get<GameEnvironment>().DataFolder).ToDictionary(static file => file, File.ReadAllBytes));
    }

    private static void Restore(Dictionary<string, byte[]> saves)
    {
        // Files are deleted first so that one created after the recorded moment does not survive
        // into the replay. The folder is taken from the first saved path, so there must be at
        // least one save.
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(saves.Keys.First())!))
            File.Delete(file);
        foreach (var (file, content) in saves)
            File.WriteAllBytes(file, content);
    }

    private static void BeginHoliday(GameDriver game)
    {
        // Ends one day after the next event's start: if that is 3 days away, the sleep is 4 days.
        // Joining comes afterwards, when the event is running.
        game.Sleep(game.Progress.GetNextEventStart.AddDays(1) - game.Get<IClock>().Utc());
        game.JoinHolidayEvent();
        game.PutOffDailyReward();
    }

    /// <summary>Amelie's story has come to the first such action.</summary>
    private static void ReadTo(GameDriver game, Func<ChatAction, bool> isPlace)
    {
        game.Progress.AddMatchProfile(Amelie(game));
        var opened = game.Progress.PrepareBookProgressForGame(Amelie(game));
        // Preparing the book is asynchronous, and the current book and its progress are read right
        // after this.
        game.WaitUntil(() => opened.IsCompleted);
        // Throws if no action fits, so a case whose place has vanished from the story fails here
        // instead of testing something else.
        var place = game.Progress.CurrentBook!.Chapters.SelectMany(static chapter => chapter.ActionsList).First(isPlace);
        var record = game.Progress.GetCurrentBookProgress()!;
        (record.LastMessageId, record.LastMessageIndex) = (place.UID, place.Index);
    }

    private static void OpenStory(GameDriver game)
    {
        game.Tap("Messages");
        game.Tap("Amelie");
    }

    private static void PrepareSeventhDay(GameDriver game)
    {
        // The special week is started before the day is set, so that starting it cannot undo the
        // 6. Days count from zero, which makes 6 the seventh.
        game.Progress.StartDailySpecial(nameof(ExclusiveCharacterKey.ExclusiveCharacter1));
        game.Record.DailyCurrentDay = 6;
        game.MakeDailyRewardDue();
    }

    /// <summary>
    /// The signal's type is inferred from the argument's declared type, so callers should pass the
    /// concrete signal and not a base type.
    /// </summary>
    private static void Fire<TSignal>(GameDriver game, TSignal signal) => game.Get<SignalBus>().Fire(signal);

    /// <summary>Opens the match's chat, if the game was closed before the match popup could do it.</summary>
    private static void SayHello(GameDriver game)
    {
        // With no match yet there is no chat to open, so this can be called at each start, before
        // and after the meeting.
        if (game.Progress.GetMatchedProfiles().FirstOrDefault() is not { } match)
            return;

        game.Tap("Messages tab");
        // The chat's button carries the translated name, not the profile's key.
        game.Tap(game.Get<Translations>().Get(match.ProfileName));
    }

    private static void OpenShop(GameDriver game) => Fire(game, new ShowShopPopupSignal());

    private static ProfileData Amelie(GameDriver game) => game.Get<GameDataManager>().GetProfileDataWithBundleId(Collector.Book)!;

    /// <summary>
    /// Reads the top card without raising the event, so looking at it does not count as showing it.
    /// The list must not be empty.
    /// </summary>
    private static ProfileData NextCard(GameDriver game) => game.Progress.GetProfileCards(raiseEvent: false)[0];

    /// <summary>What the player owns at the end of a frame, and the files that are saved by then.</summary>
    private sealed record Moment(string Owned, Dictionary<string, byte[]> Saves);

    /// <summary>
    /// The defaults do nothing, so a case states only the steps it needs. What must happen just
    /// once belongs in Prepare, and what a restart loses, such as an open screen, belongs in Begin.
    /// </summary>
    private sealed class Grant
    {
        /// <summary>The switches of dormant features.</summary>
        public string[] With { get; init; } = [];

        /// <summary>Makes it available. Called once.</summary>
        public Action<GameDriver> Prepare { get; init; } = static _ => { };

        /// <summary>Goes to it from the menu. Called after each start.</summary>
        public Action<GameDriver> Begin { get; init; } = static _ => { };

        /// <summary>The buttons that take it, the most wanted first.</summary>
        public string[] Taps { get; init; } = [];
    }
}
