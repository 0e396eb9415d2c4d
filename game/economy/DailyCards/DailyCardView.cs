namespace Kestrune.Views;

/// <summary>A card whose back is scratched off instead of flipped. The card window deals <see cref="DailyTapCardView"/> instead.</summary>
public sealed class DailyCardView : Container
{
    private readonly DailyCardFace _face = new(pictureSize: 96);
    private readonly Surface _cardBackImage = new() { Width = Length.Fill, Height = Length.Fill, Color = Colors.Gold, Corners = Sizes.CardCorner };
    private CurrencyPrice _rewardsCount = new();
    private Tween? _fade;

    /// <summary>A finger or the mouse went down on the card.</summary>
    public event Action<DailyCardView>? CardTapEvent;

    /// <summary>The erased share, from 0 to 1. Not raised once the card is completed.</summary>
    public event Action<DailyCardView, float>? EraseProgressUpdate;

    public DailyCardView()
    {
        (Width, Height) = (152, 182);
        Children = [_face, _cardBackImage];
        _cardBackImage.TouchEvent += OnCardTapEvent;
        _cardBackImage.EraseEvent += OnEraseProgressUpdate;
        PrepareCard();
    }

    public bool IsCompleted { get; private set; }

    public CurrencyPrice GetRewards() => _rewardsCount;

    public Picture GetRewardImage() => _face.RewardImage;

    public void SetScore(CurrencyPrice reward) => _face.Show(_rewardsCount = reward);

    public void PrepareCard()
    {
        _fade?.Stop();
        (IsCompleted, _face.Active, _cardBackImage.Alpha) = (false, false, 1);
        _cardBackImage.Reset();
        SetScratchable(true);
    }

    public void SetScratchable(bool isScratchable) => _cardBackImage.Enabled = isScratchable;

    /// <summary>Puts the face under the back, where scratching uncovers it.</summary>
    public void Select() => _face.Active = true;

    /// <summary>What is left of the back fades away.</summary>
    public Tween CompleteCardAnimation()
    {
        Select();
        SetScratchable(false);
        IsCompleted = true;
        return _fade = _cardBackImage.FadeTo(0, seconds: 0.5).Then(_cardBackImage.Reveal);
    }

    protected override void OnEnterStage() => Stage!.Frames.Run(async () =>
    {
        if (Stage.LoadSprite is { } load && await load(DailyCardBack.SpriteId) is { } back && !Disposed)
            _cardBackImage.Sprite = back;
    });

    private void OnCardTapEvent() => CardTapEvent?.Invoke(this);

    private void OnEraseProgressUpdate(float progress)
    {
        if (!IsCompleted)
            EraseProgressUpdate?.Invoke(this, progress);
    }

    /// <summary>Reports the touch itself, also while scratching is off.</summary>
    private sealed class Surface : ScratchLayer, IDraggable
    {
        public event Action? TouchEvent;

        void IDraggable.OnTouch(Vector2 at) => TouchEvent?.Invoke();
    }
}
