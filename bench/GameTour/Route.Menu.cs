/*
 * Holds the stops that start from the menu, each a script of taps, waits and shortcuts sent
 * through the shared player. PlayRound runs them one after another and calls ReturnToMenu after
 * each, so a stop may end with a popup or another scene open. Where a tap alone would not give a
 * repeatable result, the stop first changes progress or settings through player.Do, which runs the
 * change inside a frame.
 */
using Kestrune.Data.Enums;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views;

namespace Kestrune.Bench;

/// <summary>The stops in the menu: tabs, popups, galleries and the minigames.</summary>
internal sealed partial class Route
{
    private async Task Spin()
    {
        await player.Tap("Spin");
        // Until throws after 20 s, so a spin without a match ends the tour instead of hanging it.
        await player.Until(() => player.SeesPopup, "a match");
    }

    private async Task SpinAgain()
    {
        await player.Tap("Match tab");

        // After many rounds no characters are left.
        if (!player.Names.Contains("Spin"))
            return;

        // The long wait keeps the spinning in the row of this stop; frames after it are counted
        // under "match".
        await player.Tap("Spin", thenWait: 6);
        player.Screen = "match";
        await player.Wait(1);
    }

    private async Task SeePopups()
    {
        await player.Tap("Match tab");
        await See(new ShowExitPopupSignal());
        await See(new ShowSelectLanguagePopupSignal());
        await See(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 50)], ProfileData = Amelie });
        // Grants the experience directly, since earning it by play would take too long for a stop.
        // The popup it brings is left open for PlayRound to close.
        await player.Do("a new level", () => Progress.AddExperience(Progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false));
        await player.Until(() => player.SeesPopup, "the level-up");
        await player.Wait(2);

        // Returns to the menu after each signal, so that popups do not pile up and each is drawn
        // over the same screen.
        async Task See<TSignal>(TSignal signal) where TSignal : notnull
        {
            await Fire(signal);
            await player.Wait(1);
            await ReturnToMenu();
        }
    }

    private async Task SeeShop()
    {
        await player.Tap("Shop");
        await ScrollDownAndUp();
        await player.Tap("Gifts");
        await player.Tap("Coins");
    }

    /// <summary>
    /// Fills the order of rewards with zeros up to and including the index SpinsCount, so the next
    /// spin lands on the first sector in any round. With 3 spins made, the array has four zeros.
    /// </summary>
    private async Task SpinWheel()
    {
        // The first sector pays coins; others lead on to a box or the love game.
        await player.Do("choosing the prize", () => player.Get<Data.Settings.WheelRewardsData>().RewardsOrder = [.. new int[Progress.SpinsCount + 1]]);
        await player.Tap("Match tab", thenWait: 0.5);
        await player.Tap("Wheel", thenWait: 1.5);
        await player.Tap("Spin the wheel", thenWait: 6.5);
        await player.Tap("Prize", thenWait: 2.5);
    }

    private async Task PlayLoveGame()
    {
        await player.Do("opening the love game", () =>
        {
            // The lives and the tutorial flag are set before the scene loads, so the game opens
            // ready to play, whatever earlier rounds left behind.
            Progress.SetStartLoveGame();
            (Progress.LivesLoveGameCount, Progress.IsTutorialLoveGamePassed) = (4, true);
            _ = player.Get<GameSceneManager>().LoadSceneSingle(GameScenes.LoveGame);
        });
        await player.Until(() => player.Scene == GameScenes.LoveGame, "the love game");
        await player.Wait(2);

        // It ends when the arrows are used up.
        for (var end = Now + TimeSpan.FromMinutes(1); Now < end && player.Find<LoveGameView>() is { } view;)
        {
            // Popups go first, as they would cover the button. A shot is fired when the pointer is
            // within 0.05 of the middle: 0.47 shoots, 0.56 does not. Wait(0) still lets one frame
            // pass, without which the loop would spin and the pointer never move.
            if (player.SeesPopup)
                await player.Leave();
            else if (view.Reacts && Math.Abs(view.AimBar.Pointer - 0.5f) < 0.05f)
                await player.Tap("Shoot");
            else
                await player.Wait(0);
        }
    }

    private async Task SeeGallery()
    {
        await LoadBook(Amelie);
        await player.Do("receiving photos", () => Amelie.GalleryFullPhotos.ForEach(photo => Progress.PhotoUnlock(photo)));
        await ReturnToMenu();
        await player.Tap("Gallery tab");
        await player.Tap("Amelie");
        // Goes through the first three photos from the third to the first, so the first is the one
        // selected when "Photo" is tapped.
        foreach (var photo in Amelie.GalleryFullPhotos.Take(3).Reverse())
            await player.Tap(photo.PhotoId, thenWait: 0.7);
        await player.Tap("Photo", thenWait: 1.5);
        await player.Back();
        await ScrollDownAndUp();
    }

    private async Task SeeGiftGallery()
    {
        await Fire(new ShowGiftsGalleryPopupSignal { ProfileData = Amelie, IsNormal = true });
        await player.Wait(1.5);
        // Takes the gift photo with the lowest order, the same one in every round.
        var photo = Progress.LoadOrCreateBookProgress(Amelie).GiftsPhotos.Values.MinBy(static photo => photo.Order)!;
        // Puts the photo back to unbought and blurred, so that it can be given and wiped again in
        // later rounds, and adds the currency to pay for it.
        await player.Do("buying gifts", () =>
        {
            (photo.IsPurchased, photo.IsBlurred) = (false, true);
            Progress.AddCurrency(Currency.PhotoGifts, 50, ResourceTargetPlacement.iap, $"{photo.PhotoGiftsType}");
        });
        await player.Tap(photo.PhotoId);
        await player.Tap("Give", thenWait: 5);
        // Wipes the photo in strokes across the screen, 40 units apart, from y = 90 to at most
        // 610. That makes up to 14 strokes, fewer if the blur is gone earlier.
        for (var y = 90; y < 620 && photo.IsBlurred; y += 40)
            await player.Drag(new(10, y), new(365, y), seconds: 0.2, thenWait: 0);
        await player.Wait(1);
    }

    private async Task SeeProfile()
    {
        await player.Tap("Profile tab");
        await player.Tap("Edit profile");
        await player.Tap("Back");
    }

    private async Task SeeTrophies()
    {
        await player.Tap("Profile tab", thenWait: 0.5);
        await player.Tap("Trophies");
        await ScrollDownAndUp();
        // Looks before tapping, because a round may have no trophy to collect and Tap would then
        // time out.
        if (player.Names.FirstOrDefault(static name => name.StartsWith("Collect trophy")) is { } reward)
            await player.Tap(reward, thenWait: 3);
    }
}
