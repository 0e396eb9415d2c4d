/*
 * Draws one slot in which the reward and the medal share the centre, and Show activates one of the
 * two. The constructor fixes the medal's metal by stage, while Show refills the reward and the
 * flags at each update. The slot keeps no progress of its own, so its owner decides what counts as
 * collected or ready.
 */
namespace Kestrune.Views;

/// <summary>The slot of one stage in a trophy's row: its reward, or its medal once the reward is collected.</summary>
internal sealed class TrophyStageView : Button
{
    private const float IconSize = 20;

    /// <summary>
    /// Indexed by stage from 0. The constructor caps the index at the last entry, so a stage 5
    /// would get the same gradient as stage 2.
    /// </summary>
    private static readonly Gradient[] Metals =
    [
        Gradient.Down(new(0xE8, 0xA8, 0x70), new(0xB5, 0x6B, 0x35)),
        Gradient.Down(new(0xCB, 0xD3, 0xDE), new(0x8E, 0x9B, 0xAD)),
        Gradients.GoldButton,
    ];

    private readonly Row _reward;
    private readonly Box _highlight;
    private readonly Label _amount;
    private readonly Box _medal;

    public TrophyStageView(int stage)
    {
        Width = 46;
        Height = 30;
        Children =
        [
            _highlight = new Box { Width = Length.Fill, Height = 28, Anchor = Anchor.Center, Corners = Corners.Round, Color = Colors.GoldTint },
            _reward = new Row
            {
                Anchor = Anchor.Center, Align = Align.Center, Spacing = 2,
                Children =
                [
                    // Pulses away from the amount, which it would otherwise cover.
                    RewardImage = new Image { Width = IconSize, Height = IconSize, Pivot = new(1, 0.5f) },
                    _amount = new Label { Style = TextStyle.Tiny, MaxLines = 1 },
                ],
            },
            _medal = new Box
            {
                Width = 24, Height = 24, Anchor = Anchor.Center, Corners = Corners.Round, Gradient = Metals[Math.Min(stage, Metals.Length - 1)],
                Children = [new Icon(Icons.Trophy) { Width = 14, Height = 14, Color = Colors.Paper, Anchor = Anchor.Center }],
            },
        ];
    }

    /// <summary>
    /// Exposed so that the owner can pulse the picture alone and set its scale back.
    /// </summary>
    public Image RewardImage { get; }

    /// <summary>
    /// The reward is filled in even for a collected stage, where the medal stands in its place. The
    /// highlight follows isReady alone, so the caller must not pass true for a stage that should
    /// look plain.
    /// </summary>
    public void Show(CurrencyPrice reward, bool isCollected, bool isReady)
    {
        RewardImage.Sprite = InlineSprites.Find(reward.SpriteName);
        _amount.Text = $"{reward.Price}";
        (_medal.Active, _reward.Active, _highlight.Active) = (isCollected, !isCollected, isReady);
    }
}
