/*
 * Builds a row for a fixed number of stages and fills it from a TrophyProgressData. InitTrophy
 * names the controls and calls UpdateTrophyProgress, which may run again after each change and
 * returns the row to its normal state. That undoes a video offer, so ShowAdsReward has to come
 * after the update. The collect button and a ready slot raise CollectTrophyRewardEvent, the other
 * slots raise MedalTapEvent; the row itself grants nothing and leaves both to its listeners.
 */
namespace Kestrune.Views;

/// <summary>One row of the trophies popup: icon, goal, progress, a slot for each stage, and the collect button.</summary>
public sealed class TrophyView : Card
{
    private const double PulseSeconds = 0.25;
    private const double ShineSeconds = 4;
    private const float UnearnedAlpha = 0.55f;

    private static readonly string[] Frames = ["trophy_frame_bronze", "trophy_frame_silver", "trophy_frame_gold"];

    private readonly List<TrophyStageView> _stages;
    private readonly Image _trophyImage;
    private readonly Picture _frame;
    private readonly Label _trophyText;
    private readonly Row _progressNode;
    private readonly StagedProgress _progressBar;
    private readonly ProgressBar _completeBar;
    private readonly Label _progressText;
    private readonly Label _adsRewardText;
    private readonly RoseButton _collectButton;
    private readonly CheckMark _finishedMark;
    private readonly Shine _uiShiny;
    private readonly Shine _uiShinyInButton;
    /// <summary>
    /// The blank value only keeps the field from being null before the first update. Click handlers
    /// read the field at the time of the tap, so they act on the trophy passed in last.
    /// </summary>
    private TrophyProgressData _trophyProgress = new();
    /// <summary>
    /// One field is enough, because IsReady holds for at most one stage at a time.
    /// </summary>
    private Tween? _scaleButtonTween;

    /// <summary>The argument is the trophy's id.</summary>
    public event Action<string>? CollectTrophyRewardEvent;

    /// <summary>The arguments are the tapped slot, its stage index and the text for the bubble.</summary>
    public event Action<Node, int, string>? MedalTapEvent;

    /// <summary>
    /// UpdateTrophyProgress reads the definition's Rewards at each slot's index, so that list needs
    /// at least this many entries.
    /// </summary>
    public TrophyView(int stages)
    {
        Width = Length.Fill;
        _stages = [.. Enumerable.Range(0, stages).Select(static stage => new TrophyStageView(stage))];
        var icon = new Container
        {
            Width = 64, Height = 64,
            Children = [_frame = new Picture { Width = 64, Height = 64 }, _trophyImage = new Image { Width = 54, Height = 54, Anchor = Anchor.Center }],
        };
        var progress = new Column
        {
            Width = Length.Fill, Spacing = 2,
            Children =
            [
                _progressNode = new Row
                {
                    Width = Length.Fill, Height = 16, Align = Align.Center, Spacing = 6,
                    Children =
                    [
                        _progressBar = new StagedProgress(stages),
                        _completeBar = new ProgressBar { Width = Length.Fill, Height = 10, Color = Colors.Mint, Value = 1 },
                        _progressText = new Label { Style = TextStyle.Tiny.In(Colors.InkSoft), MaxLines = 1 },
                    ],
                },
                _adsRewardText = new Label { Style = TextStyle.Tiny.In(Colors.Rose), Width = Length.Fill, MaxLines = 1 },
                new Row { Width = Length.Fill, Children = _stages },
            ],
        };
        _collectButton = new RoseButton { ButtonSize = ButtonSize.Small, Width = 96 };
        _collectButton.Add(_uiShinyInButton = new Shine { Corners = Corners.Round });
        Children =
        [
            new Row
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 10, Padding = new(10, 10, 12, 10),
                Children =
                [
                    icon,
                    new Column
                    {
                        Width = Length.Fill, Spacing = 4,
                        Children =
                        [
                            _trophyText = new Label { Style = TextStyle.Small with { Weight = 800 }, Width = Length.Fill, MaxLines = 2, PrefersOneLine = true },
                            new Row
                            {
                                Width = Length.Fill, Align = Align.Center, Spacing = 8,
                                Children = [progress, _collectButton, _finishedMark = new CheckMark(Colors.Mint, 36)],
                            },
                        ],
                    },
                ],
            },
            _uiShiny = new Shine { Corners = Sizes.CardCorner, Color = Colors.Gold.WithAlpha(0x40) },
        ];

        _collectButton.ClickEvent += OnCollectTrophyRewardEvent;
        foreach (var (stage, slot) in _stages.Index())
            slot.ClickEvent += () => StageOnClick(stage);
    }

    /// <summary>
    /// Names count stages from 1 while the code counts from 0: the slot at index 0 is called "Stage
    /// 1 of" and the id.
    /// </summary>
    public void InitTrophy(TrophyProgressData trophy)
    {
        Name = trophy.Id;
        _collectButton.Name = $"Collect {trophy.Id}";
        foreach (var (stage, slot) in _stages.Index())
            slot.Name = $"Stage {stage + 1} of {trophy.Id}";
        UpdateTrophyProgress(trophy);
    }

    public void UpdateTrophyProgress(TrophyProgressData trophy)
    {
        // Stored first, because GoalText and IsReady read the field and would otherwise use the
        // previous trophy.
        _trophyProgress = trophy;
        var collected = trophy.RewardsCollected;
        _trophyImage.Sprite = collected > 0 ? trophy.ActiveIconSprite : trophy.DisabledIconSprite;
        _trophyImage.Alpha = collected > 0 ? 1 : UnearnedAlpha;
        // One collected stage gives index 0, and three or more give index 2. Zero is handled
        // apart, as it would lead to index -1.
        _frame.SpriteId = collected > 0 ? Frames[Math.Min(collected, Frames.Length) - 1] : "";
        _trophyText.Text = GoalText(trophy.TargetProgress);

        // The count is capped at the target, so a progress of 12 towards 10 reads 10/10.
        _progressText.Text = $"{Math.Min(trophy.CurrentProgress, trophy.TargetProgress)}/{trophy.TargetProgress}";
        _progressBar.Value = trophy.TotalProgress;
        (_progressNode.Active, _adsRewardText.Active) = (true, false);
        // A finished trophy swaps the staged bar, the count and the button for the full bar and
        // the check mark. The button then returns only through ShowAdsReward.
        _progressBar.Active = _progressText.Active = _collectButton.Active = !trophy.IsFinished;
        _completeBar.Active = _finishedMark.Active = trophy.IsFinished;

        _collectButton.Text = Localization.Get("loc_daily_button_collect");
        _collectButton.Enabled = _collectButton.IsDefault = trophy.HasUnlockedRewards;
        SetShining(_uiShinyInButton, trophy.HasUnlockedRewards);
        SetShining(_uiShiny, trophy.IsFinished);

        // Must precede the scale reset below, or the running pulse would overwrite it. The ready
        // stage may also have moved on to another slot.
        _scaleButtonTween?.Stop();
        foreach (var (stage, slot) in _stages.Index())
        {
            // With one stage collected and a reward waiting, slot 0 shows its medal, slot 1 a
            // highlighted, pulsing reward and slot 2 a plain one.
            slot.Show(trophy.Definition.Rewards[stage], isCollected: stage < collected, IsReady(stage));
            // A stopped pulse leaves the picture at whatever size it had reached, up to 1.4.
            slot.RewardImage.Scale = Vector2.One;
            if (IsReady(stage))
                PlayScaleButtonAnimation(slot.RewardImage);
        }
    }

    /// <summary>Offers the reward for a video in place of the progress. The button raises the same event as before.</summary>
    public void ShowAdsReward(CurrencyPrice reward)
    {
        // For a finished trophy the update has both hidden and disabled the button, so both flags
        // are set again.
        _collectButton.Active = _collectButton.Enabled = _adsRewardText.Active = true;
        // Hiding the node takes both bars and the count with it.
        _progressNode.Active = _finishedMark.Active = false;

        // One Enter too many after collecting must not start a video.
        _collectButton.IsDefault = false;
        _collectButton.Text = $"<size=24>{RichText.Sprite("Ads")}</size>";
        _adsRewardText.Text = Localization.Get("loc_trophies_video_reward", $"{RichText.Sprite(reward.SpriteName)} {reward.Price}");
    }

    public Tween PlayAnimation() => this.ScaleTo(1.25f, PulseSeconds).Repeat(2, thereAndBack: true);

    /// <summary>
    /// Stopping first keeps repeated updates from piling up shines, and is all that is needed when
    /// the shine should end.
    /// </summary>
    private static void SetShining(Shine shine, bool isShining)
    {
        shine.Stop();
        if (isShining)
            shine.PlayEvery(ShineSeconds);
    }

    private void PlayScaleButtonAnimation(Node icon) => _scaleButtonTween = icon.ScaleTo(1.4f, seconds: 1).Repeat(thereAndBack: true);

    /// <summary>
    /// The next stage to collect has the index that equals the number collected: after two it is
    /// index 2. Once three of three are collected, no slot matches.
    /// </summary>
    private bool IsReady(int stage) => stage == _trophyProgress.RewardsCollected && _trophyProgress.HasUnlockedRewards;

    /// <summary>
    /// The target is a parameter because the same sentence serves the current goal and, in a
    /// medal's bubble, the goal of a past stage.
    /// </summary>
    private string GoalText(int target) => Localization.Get(_trophyProgress.Definition.LocalizationId, target);

    /// <summary>
    /// Shared by the button and the ready slot. The listener gets only the id and has to find out
    /// itself whether a stage or a video reward is due.
    /// </summary>
    private void OnCollectTrophyRewardEvent() => CollectTrophyRewardEvent?.Invoke(_trophyProgress.Id);

    /// <summary>
    /// With one stage collected and a reward waiting, slot 0 tells its past goal, slot 1 collects
    /// and slot 2 previews its reward. With nothing waiting, slot 1 gives a preview too.
    /// </summary>
    private void StageOnClick(int stage)
    {
        if (IsReady(stage))
            OnCollectTrophyRewardEvent();
        else if (stage < _trophyProgress.RewardsCollected)
            MedalOnClick(stage, _trophyProgress.Definition.Stages[stage]);
        else
            PreviewRewardOnClick(stage, _trophyProgress.Definition.Rewards[stage]);
    }

    /// <summary>
    /// Passes the slot itself along with the text, so that the listener can place a bubble over it.
    /// </summary>
    private void MedalOnClick(int stage, int target) => MedalTapEvent?.Invoke(_stages[stage], stage, GoalText(target));

    private void PreviewRewardOnClick(int stage, CurrencyPrice reward) =>
        MedalTapEvent?.Invoke(_stages[stage], stage, $"{RichText.Sprite(reward.SpriteName)} {reward.Price}");
}
