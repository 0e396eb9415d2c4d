/*
 * Checks that a feature can add or replace menu pages, badges and start steps through Bindings,
 * and that switches decide which features take part. The small features at the end of the class
 * are the test material: a ranking page with a badge and a start step, a deck that takes over the
 * match page, and a step that throws. Most tests start a menu with some of them and look at what
 * the player sees. The order test needs no game and reads the order straight from Bindings.
 */
using Autofac;
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Tests.Tabs;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests.App;

/// <summary>Tests the extension points that a feature can use from its own folder.</summary>
public sealed class FeatureTests
{
    /// <summary>
    /// Both features are known to the game here but stay off until With names their switch. The
    /// instances are shared between the tests, so a feature must keep no state of its own.
    /// </summary>
    private static readonly GameOptions Options = new() { ExtraFeatures = [new RankingFeature(), new DeckFeature()] };

    [Theory]
    [InlineData("", false, false)]
    [InlineData("ranking", true, false)]
    [InlineData("deck", false, true)]
    [InlineData("deck,ranking", true, true)]
    public void A_switch_adds_or_replaces_its_page_and_nothing_else(string with, bool hasRanking, bool hasDeck)
    {
        // The switches go through the real command line parser, which splits them at the comma and
        // takes an empty text as none.
        using var game = MenuPlayer.Start(Options with { With = CommandLine.Parse(["--with", with]).Switches });

        Assert.Equal((hasRanking, hasDeck, !hasDeck), (game.Names.Contains("League tab"), game.Sees("A deck"), game.Names.Contains("Spin")));
        // The deck replaces the page behind the Match button and must not bring a second button.
        Assert.Single(game.Names, "Match tab");
        if (!hasRanking)
            return;

        game.Tap("League tab");
        Assert.True(game.Sees("Ranking after 1 start"));
    }

    [Fact]
    public void The_badges_of_one_button_add_up_and_follow_their_features()
    {
        using var game = MenuPlayer.Start(Options with { With = ["ranking"] });
        // The new match counts 1 on the Messages button. The 40 of the ranking badge comes on top,
        // hence the 41 below.
        game.Get<ProgressManager>().AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);

        game.Get<RankingBadge>().Set(40);
        game.Advance(seconds: 1);

        Assert.Contains("41", game.Texts);
    }

    [Fact]
    public void A_start_step_that_fails_does_not_stop_the_next()
    {
        // BrokenFeature has no switch and takes part without being named in With. It stands first,
        // so that its failure comes before the ranking step.
        using var game = MenuPlayer.Start(new() { ExtraFeatures = [new BrokenFeature(), new RankingFeature()], With = ["ranking"] });
        game.ExpectError("A broken step");

        game.Tap("League tab");

        Assert.True(game.Sees("Ranking after 1 start"));
        Assert.Single(game.Errors);
    }

    /// <summary>A long pause or a loaded cloud save replaces the menu at any time.</summary>
    [Fact]
    public void No_start_step_runs_while_the_tutorial_is_unfinished()
    {
        // The broken step serves as a probe: it throws whenever it is run, and no error is
        // announced to the driver here.
        using var game = GameDriver.Start(new() { ExtraFeatures = [new BrokenFeature()] });
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Advance(seconds: 2);

        _ = game.Get<GameSceneManager>().RestartSession();
        game.Advance(seconds: 5);

        Assert.Equal(["SelectNameViewPopup"], game.Popups);
    }

    [Fact]
    public void A_wrong_command_line_says_what_is_right()
    {
        // One right switch does not excuse a wrong one. The message must name the wrong word and
        // then list the known switches.
        var unknown = Assert.Throws<UsageException>(() => GameDriver.Start(Options with { With = ["deck", "rnaking"] }));
        Assert.Matches("'rnaking'.*deck.*ranking", unknown.Message);
        Assert.Throws<UsageException>(() => CommandLine.Parse(["--with"]));
        // An argument that belongs to no option is taken as the start link.
        Assert.Equal("kestrune://open", CommandLine.Parse(["--with", "deck", "kestrune://open"]).StartLink);
    }

    [Fact]
    public void Services_start_in_their_order_with_any_switches()
    {
        // OfType drops the nulls of features without a switch, so this turns on each known feature
        // that has one.
        var features = FeatureSet.With([.. FeatureSet.Known.Select(static feature => feature.Switch).OfType<string>()]);
        var (project, menu) = (new Bindings(new ContainerBuilder()), new Bindings(new ContainerBuilder()));
        ProjectInstaller.InstallBindings(project);
        features.InstallProject(project);
        MainSceneInstaller.InstallBindings(menu);
        features.InstallScene(GameScenes.Menu, menu);

        // Each of these reacts to events after the ones that it depends on. They are bound in another order.
        AssertOrder(project, typeof(ApplicationPauseManager), typeof(PopupManager), typeof(GameDataManager), typeof(GameSceneManager), typeof(ProgressManager),
            typeof(AnalyticsManager), typeof(AuthenticationController), typeof(FirebaseRealtimeDatabaseController), typeof(DeepLinkController),
            typeof(TrophyManager), typeof(MessageInfoPopupController));
        AssertOrder(menu, typeof(MainScreenController), typeof(MessagesTabController), typeof(TutorialController));

        // The step is added last and would start after TutorialController. StartAfter moves it up
        // behind MessagesTabController.
        menu.Add<RankingStart>();
        menu.StartAfter<RankingStart, MessagesTabController>();
        AssertOrder(menu, typeof(MessagesTabController), typeof(RankingStart), typeof(TutorialController));

        // ProgressManager is bound in the project, not in the menu, so the menu can't order a step
        // after it. The error comes when Types is read, not from StartAfter.
        menu.StartAfter<RankingStart, ProgressManager>();
        Assert.Contains(nameof(ProgressManager), Assert.Throws<InvalidOperationException>(() => menu.Types).Message);

        // Filters the bound types down to the expected ones and keeps their order, so other
        // services may stand between them. A missing or doubled type fails as well.
        static void AssertOrder(Bindings bindings, params Type[] order) => Assert.Equal(order, bindings.Types.Where(order.Contains));
    }

    private sealed class RankingFeature : Feature
    {
        public override string Switch => "ranking";

        public override void MainScene(Bindings bindings)
        {
            bindings.AddPage<RankingPage>(MenuTabs.League, Icons.Trophy);
            bindings.AddBadge<RankingBadge>();
            bindings.Add<RankingStart>();
        }
    }

    private sealed class RankingPage : BaseTabView
    {
        public RankingPage() => Add(Title);

        public Label Title { get; } = new() { Anchor = Anchor.Center };
    }

    /// <summary>
    /// The badge sits on the Messages button, not on the ranking's own, so that its count meets
    /// that of the chats. Set must call Refresh after storing the count for the button to show it.
    /// </summary>
    private sealed class RankingBadge() : MainScreenBadge(MenuTabs.Messages)
    {
        private int _count;

        public override int Count => _count;

        public void Set(int count)
        {
            _count = count;
            Refresh();
        }
    }

    /// <summary>
    /// The page comes in through the constructor and must be the instance that the menu shows. The
    /// counter makes a second run visible, as the text would then say 2.
    /// </summary>
    private sealed class RankingStart(RankingPage page) : IMenuStartStep
    {
        private int _starts;

        public Task RunAtMenuStart(CancellationToken stop)
        {
            page.Title.Text = $"Ranking after {++_starts} start";
            return Task.CompletedTask;
        }
    }

    /// <summary>
    /// Adding a page for a button that has one replaces it. The two controllers are unbound along
    /// with it.
    /// </summary>
    private sealed class DeckFeature : Feature
    {
        public override string Switch => "deck";

        public override void MainScene(Bindings bindings)
        {
            bindings.AddPage<DeckPage>(MenuTabs.Match, Icons.Heart);
            bindings.Remove<VorrinTabController>();
            bindings.Remove<OutOfProfilesController>();
        }
    }

    private sealed class DeckPage : BaseTabView
    {
        public DeckPage() => Add(new Label { Text = "A deck", Anchor = Anchor.Center });
    }

    private sealed class BrokenFeature : Feature
    {
        public override void MainScene(Bindings bindings) => bindings.Add<BrokenStep>();
    }

    /// <summary>
    /// Throws from the call itself instead of returning a failed task, so whoever runs the steps
    /// must also catch errors from the call.
    /// </summary>
    private sealed class BrokenStep : IMenuStartStep
    {
        public Task RunAtMenuStart(CancellationToken stop) => throw new InvalidOperationException("A broken step");
    }
}
