namespace Kestrune.Views;

/// <summary>Leads to the photos that thank for gifts, and tells how many of them the player has: 3/5.</summary>
public sealed class ChatGiftsButton : ChatToolButton
{
    private const string Progress = "{0}/5";

    private readonly EffectGiftButton _effect;
    private int _countStage;

    /// <param name="picture">The name of an inline picture.</param>
    public ChatGiftsButton(string picture)
        : this(new EffectGiftButton(picture) { Anchor = Anchor.Center })
    {
    }

    private ChatGiftsButton(EffectGiftButton effect)
        : base(effect)
    {
        _effect = effect;
    }

    /// <param name="isUnlock">The photos can be seen.</param>
    /// <param name="isOpen">The player has been there.</param>
    public void SettingsButton(bool isUnlock, bool isOpen)
    {
        _effect.SettingsButton(isUnlock);
        SetHighlight(isUnlock && !isOpen);
    }

    /// <summary>The lock bursts, if there still is one.</summary>
    public async Task PlayUnlock()
    {
        if (await _effect.PlayUnlock())
            SettingsButton(isUnlock: true, isOpen: false);
    }

    public void SetProgressGifts(int countStage, bool isAnim)
    {
        var before = _countStage;
        _countStage = countStage;
        Caption = Format.Text(Progress, countStage);
        if (!isAnim || countStage == before)
            return;

        CaptionText.CountTo(before, countStage, Motion.Count, Progress);
        this.PunchScale(0.2f, Motion.Count, swings: 1);
    }
}
