/*
 * Builds one centred card per reward at scale zero, then throws them from a point below into an
 * arc. Init must run before FlyOut, which reads Cards and returns the tween that its caller
 * awaits.
 */
namespace Kestrune.Views;

/// <summary>A box's rewards, as cards that fly out of it and fan out above it.</summary>
public sealed class CardFan : Container
{
    private const float CardWidth = 100;
    private const float CardHeight = 112;
    private const float Gap = 6;
    private const float Room = 343;
    private const float Lean = 9;
    private const float Sink = 38;
    private const double FlySeconds = 0.4;

    public CardFan()
    {
        Width = Length.Fill;
        Height = CardHeight;
        TakesTaps = false;
    }

    public IReadOnlyList<BaseRewardView> Cards { get; private set; } = [];

    public void Init(IReadOnlyList<CurrencyPrice> rewards) => Children = Cards =
    [
        .. rewards.Select(static reward => new BaseRewardView(reward, new(CardWidth, CardHeight))
        {
            Color = Colors.Paper, Border = new(Colors.Gold, 4), Corners = 24, Shadow = Shadows.Floating, Anchor = Anchor.Center, Scale = Vector2.Zero,
            CountStyle = TextStyle.Head,
        }),
    ];

    public Tween FlyOut()
    {
        // Shrinks the fan only when it is too wide: three cards take 318 units and keep scale 1,
        // five take 530 and get about 0.65.
        var scale = Math.Min(1, Room / (Cards.Count * (CardWidth + Gap)));
        var steps = this.Sequence();
        for (var i = 0; i < Cards.Count; i++)
        {
            var card = Cards[i];
            // Distance from the middle card: -1, 0, 1 for three cards. Squared below, it makes
            // both outer cards sink equally, by 38 units at full scale.
            var place = i - ((Cards.Count - 1) / 2f);
            card.Position = new(0, CardHeight * 2);
            steps.At(i * Motion.PrizesApart, card.ScaleTo(scale, FlySeconds).Ease(Easing.OutBack))
                .With(card.MoveTo(new(place * (CardWidth + Gap) * scale, place * place * Sink * scale), FlySeconds).Ease(Easing.OutBack))
                .With(card.RotateTo(place * Lean, FlySeconds));
        }

        return steps.Play();
    }
}
