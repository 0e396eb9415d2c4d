namespace Kestrune.Views;

/// <summary>The bonus button in the middle of the board, in its room date look or its totem look.</summary>
public sealed partial class GiftsGalleryView
{
    private const double LockSeconds = 0.5;

    private readonly BonusButton _vipButton = new() { Name = "Bonus", Anchor = Anchor.Center };
    private readonly GiftBonusLook _vipItem = new("crown", Slots);
    private readonly GiftBonusLook _totemItem = new("totem", Slots);
    private readonly CheckMark _totemUnLockTick = new(Colors.MintText, 26) { Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -6) };

    private readonly Label _bonusText = new() { Width = Length.Fill, Style = TextStyle.Tiny.In(Colors.InkSoft), TextAlign = TextAlign.Center, MaxLines = 2 };

    /// <summary>Until the next date in the room.</summary>
    private readonly TimerView _dateTimer = new() { Style = TextStyle.Tiny.In(Colors.Violet), MaxLines = 1, Active = false };

    private readonly RoundButton _totemInfoButton = new(Icons.Info)
    {
        Name = "Totem info", Width = 34, Height = 34, IconSize = 20, IconColor = Colors.Violet, Anchor = Anchor.Top, Margin = new(0, 8, 0, 0),
    };

    private GiftBonusLook CurrentLook => _totemItem.Active ? _totemItem : _vipItem;

    /// <summary>Shows one look of the bonus button, locked.</summary>
    public void SetButton(bool isTotem)
    {
        _totemItem.Active = _totemInfoButton.Active = isTotem;
        _vipItem.Active = !isTotem;
        (CurrentLook.Lock.Active, CurrentLook.Lock.Alpha) = (true, 1);
        (_vipButton.Enabled, _totemUnLockTick.Active) = (true, false);
        CurrentLook.SetDimmed(false);
        CurrentLook.SetHighlight(false);
        CurrentLook.ShowChains(true);
        _dateTimer.Active = false;
    }

    /// <summary>The line under the bonus button.</summary>
    public void SetBonusText(string text) => _bonusText.Text = text;

    public void UnlockVipButton()
    {
        _vipItem.Lock.Active = false;

        // Another way may have opened the date before all photos are bought.
        _vipItem.ShowChains(false);
    }

    /// <summary>The character can be invited, but not yet. Raises <see cref="DateWaitFinishedEvent"/> when the time has come.</summary>
    public void ShowDateWait(TimeSpan wait)
    {
        _vipButton.Enabled = false;
        _vipItem.SetDimmed(true);
        _vipItem.SetHighlight(false);
        _dateTimer.Active = true;
        _dateTimer.InitTimer(wait, DateFormatView.HouseClear);
    }

    public void UnlockTotemButton() => SettingsStateTotem(isLock: false);

    /// <summary>The totem upgrade has been taken.</summary>
    public void DisableButtonTotem()
    {
        _vipButton.Enabled = false;
        _totemItem.SetDimmed(true);
        _totemItem.SetHighlight(false);
    }

    public void SettingsStateTotem(bool isLock)
    {
        (_totemItem.Lock.Active, _totemUnLockTick.Active) = (isLock, !isLock);
        _totemItem.SetHighlight(!isLock);
    }

    public void SetHighlightVipButtonState(bool state) => _vipItem.SetHighlight(state);

    /// <summary>False if the screen closed before the end.</summary>
    public async Task<bool> FadeLockButton()
    {
        if (!await _vipItem.Lock.FadeTo(0, LockSeconds))
            return false;

        SetHighlightVipButtonState(true);
        return true;
    }

    /// <summary>False if the screen closed before the end.</summary>
    public async Task<bool> FadeLockTotemButton()
    {
        if (!await _totemItem.Lock.FadeTo(0, LockSeconds))
            return false;

        SettingsStateTotem(isLock: false);
        _totemUnLockTick.Scale = Vector2.Zero;
        return await _totemUnLockTick.ScaleTo(1, LockSeconds).Ease(Easing.OutBack);
    }

    private Node[] CreateBonus()
    {
        _vipButton.Children = [_vipItem, _totemItem, _totemUnLockTick];
        _vipButton.ClickEvent += () => VipButtonTapEvent?.Invoke();
        _totemInfoButton.ClickEvent += () => (_infoBubble.Active ? TotemInfoHide : TotemInfoTapEvent)?.Invoke();
        _dateTimer.StopTimer += () => DateWaitFinishedEvent?.Invoke();
        var line = new Column { Width = 140, Height = 34, Align = Align.Center, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 6), Children = [_bonusText, _dateTimer] };
        return [_vipButton, line, _totemInfoButton];
    }

    private sealed class BonusButton : Button
    {
        // DisableButtonTotem draws the disabled look.
        protected override void OnEnabledChanged(bool enabled)
        {
        }
    }
}
