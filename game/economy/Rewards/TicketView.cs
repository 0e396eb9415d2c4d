namespace Kestrune.Views;

/// <summary>Tickets for the photos of one character.</summary>
public sealed class TicketView(float size = 40) : RewardItem(new TicketPicture(size * 0.72f) { Margin = new(0, size * 0.14f) })
{
    public void SetCount(int count) => ShowCount(count, isFactor: true);

    /// <summary>Shows "held/needed", with the held count in red.</summary>
    public void SetCount(int total, int count) => CountText.Text = $"<color=#CD2829>{total}</color>/{count}";

    public void HideCount() => SetActiveCount(false);

    /// <param name="avatarSpriteName">The character's book.</param>
    public void SetAvatarSprite(string avatarSpriteName) => ((TicketPicture)Picture).BookId = avatarSpriteName;
}
