namespace Kestrune.Views;

/// <summary>A tile with one reward. It comes with a few sparkles.</summary>
public sealed class BaseRewardView : Box
{
    private const float PictureShare = 0.6f;

    private static readonly ParticleStyle Sparkles = ParticleStyle.Sparkles with { Seconds = 0.3 };

    private readonly RewardItem _item;
    private readonly Particles _uiParticleSystem;

    public BaseRewardView(CurrencyPrice reward, Vector2 size)
    {
        CurrencyPriceData = reward;
        (Width, Height) = (size.X, size.Y);
        Color = Colors.Cream;
        Corners = Sizes.CardCorner;
        var picture = Math.Min(size.X, size.Y) * PictureShare;
        _item = reward.CurrentCurrency == Currency.Tickets ? new TicketView(picture) : new PhotoGiftsReward(picture);
        _item.Anchor = Anchor.Center;
        Children = [_item, _uiParticleSystem = new Particles(Sparkles) { Width = Length.Fill, Height = Length.Fill }];
        SetCount();
    }

    public CurrencyPrice CurrencyPriceData { get; }

    public TextStyle CountStyle
    {
        init => _item.CountText.Style = value;
    }

    /// <summary>What flies to the balance.</summary>
    public Node Picture => _item.Picture;

    public void SetCount()
    {
        if (_item is TicketView tickets)
        {
            tickets.SetCount(CurrencyPriceData.TicketData?.Count ?? CurrencyPriceData.Price);
            tickets.SetAvatarSprite(CurrencyPriceData.TicketData?.BookId ?? "");
        }
        else if (_item is PhotoGiftsReward reward)
        {
            reward.Init(CurrencyPriceData.SpriteName, CurrencyPriceData.Price, isFactor: true);
        }
    }

    public Tween CountTo(int count) => _item.UpdateScoreCount(count);

    /// <summary>It has flown to its balance.</summary>
    public void Leave() => _item.Active = false;

    public Tween PlayAnimation()
    {
        Scale = Vector2.Zero;
        return this.Sequence().Do(_uiParticleSystem.Play).Then(this.ScaleTo(1, Motion.Prize).Ease(Easing.OutBack)).Play();
    }
}
