namespace Kestrune.Views;

/// <summary>A face-down card that flips when it is picked.</summary>
public sealed class DailyTapCardView : Button
{
    private const double HalfFlipSeconds = 0.4;

    private readonly Container _body;
    private readonly DailyCardBack _cardBackImage = new();
    private readonly DailyCardFace _face = new(pictureSize: 96);
    private CurrencyPrice _rewardsCount = new();
    private Tween? _animation;

    public event Action<DailyTapCardView>? CardTapEvent;

    public DailyTapCardView()
    {
        (Width, Height) = (152, 182);
        Children = [_body = new Container { Width = Length.Fill, Height = Length.Fill, Children = [_face, _cardBackImage] }];
        ClickEvent += OnCardTapEvent;
    }

    /// <summary>Flipped, or put away because another card was picked.</summary>
    public bool IsCompleted { get; private set; }

    public CurrencyPrice GetRewards() => _rewardsCount;

    public Picture GetRewardImage() => _face.RewardImage;

    public void SetScore(CurrencyPrice reward) => _face.Show(_rewardsCount = reward);

    public void PrepareCard()
    {
        _animation?.Stop();
        (_cardBackImage.Active, _face.Active) = (true, false);
        (_body.Scale, _body.Alpha) = (Vector2.One, 1);
        (Interactable, IsCompleted) = (true, false);
    }

    /// <summary>Puts the face under the back, ready for the flip.</summary>
    public void Select() => _face.Active = true;

    public void HideCard()
    {
        (Interactable, IsCompleted) = (false, true);
        _animation = _body.FadeTo(0, Motion.Tab).Then(() => _cardBackImage.Active = _face.Active = false);
    }

    /// <summary>The flip about the vertical axis: the card narrows to its edge and widens with the face up.</summary>
    public Tween CompleteCardAnimation()
    {
        Select();
        (Interactable, IsCompleted) = (false, true);
        return _animation = _body.Sequence()
            .Then(_body.ScaleTo(new Vector2(0, 1), HalfFlipSeconds).Ease(Easing.InQuad))
            .Do(() => _cardBackImage.Active = false)
            .Then(_body.ScaleTo(1, HalfFlipSeconds))
            .Play();
    }

    private void OnCardTapEvent() => CardTapEvent?.Invoke(this);
}
