namespace Kestrune.Views;

/// <summary>Tickets for the photos of one character.</summary>
public sealed class TicketView(float size = 40) : RewardItem(new TicketPicture(size))
{
    public void SetCount(int count) => ShowCount(count, isFactor: true);

    /// <summary>Too few of them: those that the player has, in red, and those that it takes.</summary>
    public void SetCount(int total, int count) => CountText.Text = $"<color=#C62828>{total}</color>/{count}";

    public void HideCount() => SetActiveCount(false);

    /// <param name="avatarSpriteName">The character's book.</param>
    public void SetAvatarSprite(string avatarSpriteName) => ((TicketPicture)Picture).Face.SpriteId = ViewPictures.FaceOf(avatarSpriteName);

    /// <summary>The character's face with a ticket at its lower right.</summary>
    private sealed class TicketPicture : Container
    {
        public TicketPicture(float size)
        {
            Width = Height = size;
            Children =
            [
                new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = Corners.Round },
                Face = new Picture { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Corners = Corners.Round },
                new Image { Sprite = InlineSprites.Find("Tickets"), Width = size / 2, Height = size / 2, Anchor = new(new Vector2(1), new Vector2(0.6f, 0.8f)) },
            ];
        }

        public Picture Face { get; }
    }
}
