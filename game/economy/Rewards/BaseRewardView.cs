/*
 * Shows one reward as a picture with a count, and plays its entrance, its flight to a balance and
 * its check mark. The constructor picks the kind of item by currency and fills it through
 * SetCount, which tells the kinds apart again by type. The reward data stays as it was given:
 * CountTo changes only the number on show. FlyTo includes TickOff, so a caller uses one or the
 * other for a tile.
 */
namespace Kestrune.Views;

/// <summary>A tile with one reward and its count.</summary>
public sealed class BaseRewardView : Box
{
    private const float PictureShare = 0.6f;
    private const float LeftAlpha = 0.25f;

    /// <summary>
    /// A copy of the common style with a shorter duration, shared by all tiles.
    /// </summary>
    private static readonly ParticleStyle Sparkles = ParticleStyle.Sparkles with { Seconds = 0.3 };

    private readonly RewardItem _item;
    private readonly Particles _uiParticleSystem;

    public BaseRewardView(CurrencyPrice reward, Vector2 size)
    {
        CurrencyPriceData = reward;
        (Width, Height) = (size.X, size.Y);
        Color = Colors.Cream;
        Corners = Sizes.CardCorner;
        // Measured by the shorter side, so the picture fits a tile of any shape: 96 by 104 gives
        // 96 * 0.6 = 57.6.
        var picture = Math.Min(size.X, size.Y) * PictureShare;
        // Only tickets get their own view; every other currency goes through PhotoGiftsReward.
        _item = reward.CurrentCurrency == Currency.Tickets ? new TicketView(picture) : new PhotoGiftsReward(picture);
        _item.Anchor = Anchor.Center;
        Children = [_item, _uiParticleSystem = new Particles(Sparkles) { Width = Length.Fill, Height = Length.Fill }];
        SetCount();
    }

    public CurrencyPrice CurrencyPriceData { get; }

    public TextStyle CountStyle
    {
        // Runs after the constructor, when the item already exists.
        init => _item.CountText.Style = value;
    }

    /// <summary>
    /// Writes the count from the reward data again, which also undoes a number set by CountTo.
    /// </summary>
    public void SetCount()
    {
        if (_item is TicketView tickets)
        {
            // The count in the ticket data wins over the price, which serves only when that data
            // is missing.
            tickets.SetCount(CurrencyPriceData.TicketData?.Count ?? CurrencyPriceData.Price);
            tickets.SetAvatarSprite(CurrencyPriceData.TicketData?.BookId ?? "");
        }
        else if (_item is PhotoGiftsReward reward)
        {
            reward.Init(CurrencyPriceData.SpriteName, CurrencyPriceData.Price, isFactor: true);
        }
    }

    public Tween CountTo(int count) => _item.UpdateScoreCount(count);

    /// <summary>Flies a copy of the picture to the balance, and dims and ticks the tile.</summary>
    /// <param name="flights">The layer that holds the flying picture.</param>
    public Tween FlyTo(Node balance, Container flights)
    {
        // The returned tween covers the flight alone; the check mark's animation runs on its own
        // and is not awaited.
        var flight = new FromToVFX { From = _item.Picture, To = balance, Parent = flights }.PlayTween();
        TickOff();
        return flight;
    }

    /// <summary>Dims the picture and adds a check mark.</summary>
    public void TickOff()
    {
        _item.Picture.Alpha = LeftAlpha;
        var tick = new CheckMark(Colors.Mint) { Anchor = Anchor.TopRight, Margin = new(0, -4, -4, 0), Scale = Vector2.Zero };
        Add(tick);
        _ = tick.ScaleTo(1, Motion.Prize).Ease(Easing.OutBack);
    }

    public Tween PlayAnimation()
    {
        // Set at once, so the tile is not seen at full size before the sequence begins.
        Scale = Vector2.Zero;
        return this.Sequence().Do(_uiParticleSystem.Play).Then(this.ScaleTo(1, Motion.Prize).Ease(Easing.OutBack)).Play();
    }
}
