namespace Kestrune.Views;

/// <summary>The bonus button in the middle of the board, in its room date look or its totem look.</summary>
public sealed partial class GiftsGalleryView
{
    private const double LockSeconds = 0.5;

    private readonly BonusButton _vipButton = new() { Name = "Bonus", Anchor = Anchor.Center };
    private readonly GiftBonusLook _vipItem = new("crown", Slots);
    private readonly GiftBonusLook _totemItem = new("totem", Slots);
    private readonly CheckMark _totemUnLockTick = new(Colors.MintText, 26) { Anchor = Anchor.Bottom, Margin = new(0, 0, 0, -6) };

    private readonly Label _bonusText = new()
    {
        Width = 140, Height = 34, Style = TextStyle.Tiny.In(Colors.InkSoft), TextAlign = TextAlign.Center, MaxLines = 2, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 6),
    };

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
    }

    /// <summary>The line under the bonus button.</summary>
    public void SetBonusText(string text) => _bonusText.Text = text;

    public void UnlockVipButton() => _vipItem.Lock.Active = false;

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
        return [_vipButton, _bonusText, _totemInfoButton];
    }

    private sealed class BonusButton : Button
    {
        // DisableButtonTotem draws the disabled look.
        protected override void OnEnabledChanged(bool enabled)
        {
        }
    }
}
