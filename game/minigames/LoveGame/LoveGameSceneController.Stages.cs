/*
 * Turns the saved score into a stage, handles shots and pays a reward when a shot completes a
 * stage. InitGame loads the current person's stages and must run first, because the lookups rely
 * on a filled, sorted list. A bow tap starts Shoot, which saves the result, animates it and goes
 * on to CompleteStage, RestartGame or the lives offer as needed. CountPrizeLoveGame, compared with
 * the stage number, tells whether a reward is still owed.
 */
namespace Kestrune.Controllers;

/// <summary>Shots, the ladder of stages that they climb, and the stages' rewards.</summary>
public sealed partial class LoveGameSceneController
{
    private List<StageBalance> _balances = [];
    private StageBalance _currentStage = new();

    public void InitGame()
    {
        // The order matters: GetCurrentStage takes the first stage whose end lies above the score,
        // and the last entry is treated as the top.
        _balances = [.. gameDataManager.GetStageBalanceLoveGame(_currentPerson).OrderBy(static stage => stage.Stage)];
        _currentStage = GetCurrentStage();
        // At full progress there is no further stage to move to, so one is added: a finished top
        // stage 4 gets skin 5.
        _person?.SetSkin(_currentStage.Stage + (progressManager.IsMaxProgress() ? 1 : 0));
        view.InitScoreSettings(progressManager.LivesLoveGameCount, progressManager.MaxLivesLoveGame);
        view.InitGameSettings(_currentStage.GoalArea, Data.StartSpeed * (1 - (Data.IncrementSpeed * _currentStage.Stage)));
        view.InitTimer(progressManager.FinishLoveGameDate, Data.WarningTimer);
        AnalyticsManager.StartLoveGame(_currentStage.Stage + 1);
        InitProgressBar();
    }

    /// <summary>A score equal to a stage's end belongs to the next stage.</summary>
    public StageBalance GetCurrentStage() => _balances.Find(stage => progressManager.ProgressLoveGame < stage.CountScore) ?? _balances[^1];

    /// <summary>
    /// On the lowest stage the index is held at 0, so that stage itself is returned.
    /// </summary>
    public StageBalance GetPrevStage() => _balances[Math.Max(0, _balances.IndexOf(_currentStage) - 1)];

    /// <summary>
    /// Past the last end GetCurrentStage keeps returning the top stage, so the comparison alone
    /// would miss the completion of the ladder.
    /// </summary>
    public bool CheckUpdateStage() => GetCurrentStage() != _currentStage || progressManager.IsMaxProgress();

    public void InitProgressBar()
    {
        var (top, score) = (_balances[^1], progressManager.ProgressLoveGame);
        view.ProgressBarView.InitSympathyBar(top.Stage, top.CountScore, score);
        foreach (var stage in _balances[..^1])
        {
            // Both conditions are needed: a stage whose end is reached but whose prize has not
            // been counted stays open until PayReward updates its marker.
            var isCompleted = score >= stage.CountScore && stage.Stage < progressManager.CountPrizeLoveGame;
            view.ProgressBarView.AddRewardProgressBarMarker(stage.Stage, stage.CountScore, stage.Sprite, isCompleted);
        }
    }

    private void BowTapEvent(bool isHit) => frames.Run(() => Shoot(isHit));

    private async Task Shoot(bool isHit)
    {
        var lives = progressManager.LivesLoveGameCount;
        if (lives == 0)
            return;

        // Score and life are saved in one frame: quitting during the animation neither loses a hit nor undoes a miss.
        view.BlockRaycast(true);
        progressManager.LivesLoveGameCount = lives - 1;
        if (isHit)
            progressManager.IncrementProgressLoveGame(Data.HitScore);

        if (!progressManager.IsTutorialLoveGamePassed)
        {
            progressManager.IsTutorialLoveGamePassed = true;
            AnalyticsManager.LoveGameTutorial(true);
            await InScene(view.FinishTutorial());
        }

        if (isHit)
        {
            _person?.PlayHit();
            view.ProgressBarView.SetSympathyAnimation(progressManager.ProgressLoveGame);
        }
        else
        {
            _person?.PlayMiss();
        }

        await InScene(view.PlayEffect(lives, isHit));
        if (CheckUpdateStage())
            await CompleteStage();
        if (progressManager.IsMaxProgress())
            await RestartGame();

        // Read again, because the local count dates from before the shot. On this path the raycast
        // block stays on, and BuyOffer lifts it after a purchase.
        if (progressManager.LivesLoveGameCount == 0)
        {
            OfferLives();
            return;
        }

        await Wait(seconds: 0.8);
        view.ResumePointer();
        view.BlockRaycast(false);
    }

    private async Task CompleteStage()
    {
        await InScene(_person?.PlayEffect(_currentStage.Stage + 1));
        await Wait(seconds: 0.5);
        if (progressManager.IsMaxProgress())
        {
            await InScene(view.HideButtonPanel());
            progressManager.FinishLoveGame();
        }

        // The field still holds the completed stage here, so it has to be paid before the next
        // line moves on.
        await PayReward(_currentStage);
        _currentStage = GetCurrentStage();
        await InScene(view.UpdateGameSettings(_currentStage.GoalArea, Data.StartSpeed * (1 + (Data.IncrementSpeed * _currentStage.Stage))));
    }

    /// <summary>The reward of a stage that was completed just before the application ended.</summary>
    private async Task PayPendingReward()
    {
        var (isTop, prizes) = (progressManager.IsMaxProgress(), progressManager.CountPrizeLoveGame);
        // Stage 2 means that two prizes are due, or three if it is the finished top stage. With
        // only one counted, the stage before the current one is paid.
        if (prizes >= _currentStage.Stage + (isTop ? 1 : 0))
            return;

        if (isTop)
            await InScene(view.HideButtonPanel());
        await PayReward(isTop ? _currentStage : GetPrevStage());
    }

    private async Task PayReward(StageBalance stage)
    {
        // Asked for again if another popup has displaced it before it was collected.
        var prizes = progressManager.CountPrizeLoveGame;
        // Ends only when collecting has changed the count. If the scene is unloaded meanwhile, the
        // exception from ShowPopup leaves the loop.
        while (progressManager.CountPrizeLoveGame == prizes)
        {
            await ShowPopup(new ShowLoveGameRewardsPopupSignal
            {
                Rewards = Data.GetReward(stage.Stage),
                StartPosition = view.ProgressBarView.GetPositionMarker(stage.Stage),
                IsFinish = progressManager.IsMaxProgress(),
                RewardSprite = stage.SpriteReward,
                CurrentStage = stage.Stage,
            });
        }

        await InScene(view.ProgressBarView.UpdateStateMarker(stage.Stage));
    }
}
