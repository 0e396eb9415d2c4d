namespace Kestrune.Views;

/// <summary>Opens a gift gallery. It shows a lock, a highlight until the first visit, and the gallery's progress.</summary>
public sealed class ChatGiftsButton : ChatToolButton
{
    private readonly EffectGiftButton _effect;
    private readonly GiftProgressView _progress = new(Colors.Violet, new(0xD9, 0xCB, 0xF5));
    private readonly Box _dotsPaper;

    /// <summary>Null until the first <see cref="SettingsButton"/>.</summary>
    private bool? _isUnlock;
    private int _countStage;

    /// <param name="picture">The name of an inline picture.</param>
    public ChatGiftsButton(string picture)
        : this(new EffectGiftButton(picture, lockOffset: 16) { Anchor = Anchor.Center })
    {
    }

    private ChatGiftsButton(EffectGiftButton effect)
        : base(effect)
    {
        _effect = effect;
        _progress.Ring.Width = _progress.Ring.Height = Sizes.Touch;
        _progress.Dots.Margin = new(3, 4);
        Add(_progress.Ring, IndexOf(effect));
        Add(_dotsPaper = new Box
        {
            Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small, Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f)), Margin = new(-20, 0),
            Children = [_progress.Dots],
        });
        TimerFinishedEvent += PlaceProgress;
    }

    /// <summary>A gallery that was locked at the previous call unlocks with an animation.</summary>
    /// <param name="isUnlock">The gallery can be opened.</param>
    /// <param name="isOpen">The player has visited it.</param>
    public void SettingsButton(bool isUnlock, bool isOpen)
    {
        var unlocksNow = isUnlock && _isUnlock == false && Live;
        _isUnlock = isUnlock;
        if (unlocksNow)
        {
            Stage!.Frames.Run(PlayUnlock);
            return;
        }

        _effect.SettingsButton(isUnlock);
        SetHighlight(isUnlock && !isOpen);
        PlaceProgress();
    }

    /// <summary>Plays the unlock animation if the lock is still shown.</summary>
    public async Task PlayUnlock()
    {
        if (await _effect.PlayUnlock())
            PlayWaitOpen();
    }

    /// <summary>The look of a gallery that is unlocked but not yet visited.</summary>
    public void PlayWaitOpen() => SettingsButton(isUnlock: true, isOpen: false);

    /// <param name="left">Zero hides the countdown.</param>
    public void InitTimer(TimeSpan left)
    {
        InitTimer(left, DateFormatView.DayHourLetter);
        PlaceProgress();
    }

    public void SetProgressGifts(int countStage, bool isAnim)
    {
        if (isAnim && countStage != _countStage)
            this.PunchScale(0.2f, Motion.Count, swings: 1);
        _countStage = countStage;
        _progress.Show(countStage, isAnim);
    }

    private void PlaceProgress()
    {
        _dotsPaper.Active = _isUnlock == true && !IsCounting;
        _progress.Ring.Active = _isUnlock == true && IsCounting;
    }
}
