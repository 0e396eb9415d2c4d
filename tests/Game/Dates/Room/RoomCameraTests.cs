/*
 * Drives the whole game through its buttons, keys and touches, and reads the result from the
 * stage, the open popups and the simulated AR session. Most tests start from InRoom, which has the
 * tutorial and the permission behind it and the guest already in place. Those about support,
 * permission and the tutorial start from a plain RoomPlayer instead, because InRoom would skip
 * what they check. Time passes through the driver's Advance and WaitUntil, so the seconds given
 * there decide which state a check meets.
 */
using System.Numerics;
using Kestrune.AR;

namespace Kestrune.Tests.Dates;

/// <summary>Entering the camera mode, and placing the guest in the simulated room.</summary>
public sealed class RoomCameraTests
{
    [Theory]
    [InlineData(RoomMode.Unsupported, null, "InfoMessageViewPopup", false)]
    [InlineData(RoomMode.Ready, "Don't allow", "RequestCameraPermissionViewPopup", true)]
    [InlineData(RoomMode.Ready, "Don't ask again", "RequestCameraPermissionViewPopup", false)]
    [InlineData(RoomMode.Ready, "Allow", null, false)]
    public void The_camera_needs_support_and_permission(RoomMode mode, string? answer, string? notice, bool asksAgain)
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        game.Get<ServiceSettings>().Room = mode;
        // Only the tutorial is completed. SkipTutorial would also grant the camera permission, and
        // the question would not come up.
        player.Progress.CompleteARTutorialStep(ARTutorialSteps.Finished);
        player.BuyDate();
        player.MeetGuest();

        game.Tap("Camera on");
        if (answer is not null)
            game.Tap(answer);
        game.Advance(2);
        // SingleOrDefault also fails if a second popup lies over the expected notice.
        Assert.Equal(notice, game.Popups.SingleOrDefault());
        Assert.Equal(notice is null, player.Stage.IsAR);
        if (notice is null)
            return;

        // After a refusal the guest must still be on view without the camera, and a second try
        // must ask again only if the player did not forbid it.
        game.Back();
        game.Advance(1);
        Assert.True(player.Stage.IsShowPersonOnCamera);
        game.Tap("Camera on");
        game.Advance(1);
        Assert.Equal(asksAgain, game.Sees("Don't ask again"));
    }

    [Fact]
    public void An_answer_that_comes_after_the_date_is_ignored()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BuyDate();
        // The question opens while the date is already fading out, and is answered only when the
        // chat is there.
        player.PressWhileDateEnds("Camera on");
        game.WaitUntil(() => game.Scene == "Chat");
        game.Tap("Don't allow");
        game.Advance(1);

        Assert.DoesNotContain("RequestCameraPermissionViewPopup", game.Popups);
    }

    [Theory]
    [InlineData(RoomMode.Ready, 0, 1, "ARAnchor")]
    [InlineData(RoomMode.Ready, 280, 5, "ARUserAnchor")]
    [InlineData(RoomMode.NoFeaturePoints, 0, 5, "ARUserAnchor")]
    public void A_search_takes_a_point_of_the_floor_or_runs_out(RoomMode mode, float lookUp, double seconds, string anchorName)
    {
        var player = InRoom(mode);
        using var game = player.Game;
        var (stage, session) = (player.Stage, game.Get<SimulatedARSession>());
        var clock = game.Get<IClock>();

        game.Tap("Search again");
        // The end is fixed before the drag, so that the time the drag takes counts as part of the
        // search.
        var end = clock.GameTime.TotalSeconds + seconds;
        if (lookUp > 0)
            game.Drag(100, 150, 100, 150 + lookUp, 0.05);
        // The search must still run 0.3 s before its end and be over 0.1 s after it. The camera is
        // read in between, because a search that runs out places the guest by the view it has
        // then.
        game.Advance(end - 0.3 - clock.GameTime.TotalSeconds);
        var (eye, forward) = (session.Camera.Position, session.Camera.Forward);
        Assert.True(stage.IsSearchingTrack);
        Assert.False(stage.IsShowPersonOnCamera);
        game.Advance(0.4);

        var anchor = Assert.Single(session.Anchors);
        Assert.Equal((anchorName, anchor.Position), (anchor.Name, stage.Stand.Position));
        // One second means that a point was found, five that the search ran out. The guest then
        // stands 2 units along the view and 0.8 lower: an eye at (0, 1.5, 0) looking level along Z
        // gives (0, 0.7, 2).
        if (seconds < 5)
            Assert.Contains(anchor.Position, LivingRoom.Model.FeaturePoints);
        else
            Assert.Equal(eye + (2 * forward) - new Vector3(0, 0.8f, 0), anchor.Position);
    }

    [Fact]
    public void Searching_again_brings_the_guest_to_talking_distance_wherever_the_player_has_turned()
    {
        var player = InRoom();
        using var game = player.Game;
        var (stage, input) = (player.Stage, game.Get<Input>());
        // The moves add up, as the camera is not put back between rounds: the third round begins
        // 16 turns round and ends at 20.
        foreach (var (turns, steps) in ((int, int)[])[(0, 0), (16, 0), (4, 20), (7, 20), (12, 3)])
        {
            foreach (var key in Enumerable.Repeat(Key.Right, turns).Concat(Enumerable.Repeat(Key.Up, steps)))
            {
                input.FeedKey(key);
                game.Advance(0.1);
            }

            game.Tap("Search again");
            // Long enough to find a point, but short of the five seconds after which a search runs
            // out, so the guest can be back only if a point was found.
            game.Advance(2.5);

            Assert.True(stage.IsShowPersonOnCamera);
            Assert.InRange(stage.Stand.HorizontalDistanceTo(stage.GetCameraAR.Position), 0.6f, 1.2f);
        }
    }

    [Fact]
    public void The_guest_stays_in_her_place_while_the_player_looks_away_and_walks_up()
    {
        const string Hint = "Look around for your date";
        var player = InRoom();
        using var game = player.Game;
        var (stage, camera) = (player.Stage, player.Stage.GetCameraAR);
        var place = stage.Stand.Position;
        Assert.False(game.Sees(Hint));

        game.Drag(350, 300, 10, 300, 0.3);
        game.Advance(0.2);
        Assert.True(game.Sees(Hint));
        Press(Key.Up, times: 4);
        // The stand turns with the player. Both directions are level, and a dot product of 1 means
        // that its forward runs from the camera to the guest.
        Assert.Equal(1, Vector3.Dot(stage.Stand.Forward, Vector3.Normalize((place - camera.Position) with { Y = 0 })), 0.001);
        // The same steps and the same drag backwards restore the first view, so the hint has to
        // go.
        Press(Key.Down, times: 4);
        game.Drag(10, 300, 350, 300, 0.3);
        game.Advance(0.2);
        Assert.False(game.Sees(Hint));

        // From 0.4 on she must still be dressed for the day. The limit of ten steps keeps the loop
        // from running forever if the player does not get nearer.
        for (var steps = 0; stage.Stand.HorizontalDistanceTo(camera.Position) >= 0.4f; steps++)
        {
            Assert.True(steps < 10 && stage.Person!.IsDress);
            Press(Key.Up);
        }

        Assert.Equal(DateARPerson.EveningSkin, game.Find<Skeleton>().Skin);
        // One step back is enough to undo the change, so it depends on the distance and is not
        // kept.
        Press(Key.Down);
        Assert.Equal(DateARPerson.DaySkin, game.Find<Skeleton>().Skin);

        // Later changes of expression must not restart the search for an anchor.
        player.PlayUntil(() => player.Answers.Any(static answer => answer is DateMessageVariant { SexEffect: true }));
        Assert.Equal(place, stage.Stand.Position);

        void Press(Key key, int times = 1)
        {
            for (var i = 0; i < times; i++)
                game.Get<Input>().FeedKey(key);
            game.Advance(1.5);
        }
    }

    [Fact]
    public void Buttons_and_exactly_two_fingers_scale_the_guest_within_limits()
    {
        var player = InRoom();
        using var game = player.Game;
        var (input, person) = (game.Get<Input>(), player.Stage.Person!);
        game.Tap("Larger");
        Assert.Equal(1.05f, person.LocalScale, 0.001);

        input.Feed(new(1, TouchPhase.Began, new(100, 300)));
        input.Feed(new(2, TouchPhase.Began, new(150, 300)));
        // The gap between the fingers grows from 50 to 150, and these 100 pixels make the 0.1 in
        // the expected scale. The next move comes with a third finger down and must add nothing.
        input.Feed(new(2, TouchPhase.Moved, new(250, 300)));
        input.Feed(new(3, TouchPhase.Began, new(200, 350)));
        input.Feed(new(2, TouchPhase.Moved, new(300, 300)));
        for (var finger = 1; finger <= 3; finger++)
            input.Feed(new(finger, TouchPhase.Ended, new(200, 300)));
        game.Advance(0.1);
        var pinched = 1.05f + (0.1f * game.Get<Stage>().PixelsPerUnit);
        Assert.Equal(pinched, person.LocalScale, 0.001);

        // A turn this large would go past the limit, and must leave the scale as the pinch left
        // it.
        input.FeedWheel(new(180, 300), new(0, 2000));
        game.Advance(0.1);
        Assert.Equal(pinched, person.LocalScale, 0.001);

        game.Tap("Camera off");
        // Switching the camera off returns the scale to 1, and from then on the wheel must not
        // change it.
        input.FeedWheel(new(180, 300), new(0, -60));
        game.Advance(0.1);
        Assert.Equal(1, person.LocalScale);
    }

    [Fact]
    public void The_tutorial_holds_the_back_key_and_ends_with_the_first_search()
    {
        var player = RoomPlayer.Start();
        using var game = player.Game;
        player.BuyDate();
        player.MeetGuest();
        game.Tap("Camera on");
        game.Tap("Allow");
        game.WaitUntil(() => game.Sees("Lights on"));
        game.WaitUntil(() => game.Sees("Find your date"));
        Assert.Equal(ARTutorialSteps.ShowARSearch, player.Progress.GetARTutorialStep());

        // The key must neither leave the room nor start the search, so the Search button is still
        // there to be tapped afterwards.
        game.Back();
        game.Advance(1);
        Assert.False(player.Stage.IsShowPersonOnCamera);
        game.Tap("Search");
        game.Advance(3);

        Assert.True(player.Stage.IsShowPersonOnCamera);
        Assert.True(player.Progress.IsTutorialARFinished());
        Assert.Contains("Skip", game.Names);
        foreach (var step in (string[])["tutorial_vip_start", "tutorial_ar_radar", "tutorial_vip_finish"])
            Assert.Contains(game.Events, line => line.Contains(step));
    }

    private static RoomPlayer InRoom(RoomMode mode = RoomMode.Ready)
    {
        // The mode is set before the camera is switched on, which is when it is needed. EnterRoom
        // also succeeds without feature points, since a search that runs out places the guest too.
        // The caller disposes of the game.
        var player = RoomPlayer.Start();
        player.Game.Get<ServiceSettings>().Room = mode;
        player.SkipTutorial();
        player.BuyDate();
        player.EnterRoom();
        return player;
    }
}
