using System.Numerics;

namespace Kestrune.Views;

/// <summary>A round button above the answers that leads out of the conversation: to a date, a gallery, the wheel.</summary>
public sealed class ChatToolButton : Button
{
    private readonly Box _captionPaper;
    private readonly Label _caption;
    private readonly CountBadge _badge;

    /// <param name="picture">The name of an inline picture.</param>
    public ChatToolButton(string picture)
    {
        Width = Sizes.Touch;
        Height = Sizes.Touch;
        Active = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Blush, Corners = Corners.Round },
            new Label { Text = RichText.Sprite(picture), Style = TextStyle.Title, Anchor = Anchor.Center },
            _captionPaper = new Box
            {
                Active = false, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small, Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.5f)), Margin = new(-20, 0),
                Children = [_caption = new Label { Style = TextStyle.Tiny, Margin = new(5, 0), MaxLines = 1 }],
            },
            _badge = new CountBadge { Anchor = new(new Vector2(1, 0), new Vector2(0.7f, 0.35f)) },
        ];
    }

    /// <summary>A word or a time under the picture.</summary>
    public string Caption
    {
        get => _caption.Text;
        set
        {
            _caption.Text = value;
            _captionPaper.Active = value.Length > 0;
        }
    }

    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }
}
