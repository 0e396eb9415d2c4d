namespace Kestrune;

public enum BubbleKind
{
    Theirs,
    Yours,

    /// <summary>The player's answer, paid with coins.</summary>
    Coins,

    /// <summary>The player's answer, paid with gifts.</summary>
    Gifts,
    NewChapter,

    /// <summary>The caption above an offered photo, on the character's side.</summary>
    Caption,
}

/// <summary>The background of a chat bubble. The corner nearest the speaker is almost square.</summary>
public sealed class BubblePaper : Box
{
    public static readonly Corners YourCorners = new(Sizes.CardCorner, Sizes.CardCorner, Sizes.BubbleTailCorner, Sizes.CardCorner);
    public static readonly Corners TheirCorners = new(Sizes.CardCorner, Sizes.CardCorner, Sizes.CardCorner, Sizes.BubbleTailCorner);

    private BubbleKind? _kind;

    public BubblePaper()
    {
        Kind = BubbleKind.Theirs;
    }

    public BubbleKind Kind
    {
        get => _kind ?? BubbleKind.Theirs;
        set
        {
            if (_kind == value)
                return;

            _kind = value;
            Corners = value is BubbleKind.Theirs or BubbleKind.Caption ? TheirCorners : YourCorners;
            Shadow = value == BubbleKind.Theirs ? Shadows.Card : null;
            Color = value switch
            {
                BubbleKind.Theirs => Colors.Paper,
                BubbleKind.Caption => Colors.Evening,
                _ => Colors.Rose,
            };
            Gradient = value switch
            {
                BubbleKind.Coins => Gradients.GoldBubble,
                BubbleKind.Gifts => Gradients.VioletBubble,
                BubbleKind.NewChapter => Gradients.NewChapter,
                _ => null,
            };
        }
    }

    public SKColor TextColor => Kind is BubbleKind.Theirs or BubbleKind.Coins ? Colors.Ink : SKColors.White;
}
