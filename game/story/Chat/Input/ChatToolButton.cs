namespace Kestrune.Views;

/// <summary>A round button above the answers that leads out of the conversation: to a date, a gallery, the wheel.</summary>
public class ChatToolButton : Button
{
    private readonly Box _disc;
    private readonly Node _picture;
    private readonly Shine _shine;
    private readonly Box _captionPaper;
    private readonly CountBadge _badge;

    /// <param name="picture">The name of an inline picture.</param>
    public ChatToolButton(string picture)
        : this(new Label { Text = RichText.Sprite(picture), Style = TextStyle.Title, Anchor = Anchor.Center })
    {
    }

    protected ChatToolButton(Node picture)
    {
        Width = Sizes.Touch;
        Height = Sizes.Touch;
        Active = false;
        Children =
        [
            _disc = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Blush, Corners = Corners.Round },
            _picture = picture,
            _shine = new Shine { Corners = Corners.Round },
            _captionPaper = new Box
            {
                Active = false, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small, Anchor = new(new Vector2(0.5f, 1), new Vector2(0.5f, 0.5f)), Margin = new(-20, 0),
                Children = [CaptionText = new TimerView { Style = TextStyle.Tiny, Margin = new(5, 0), MaxLines = 1 }],
            },
            _badge = new CountBadge { Anchor = new(new Vector2(1, 0), new Vector2(0.7f, 0.35f)) },
        ];
        CaptionText.StopTimer += () =>
        {
            IsCounting = false;
            Caption = "";
            TimerFinishedEvent?.Invoke();
        };
    }

    public event Action? TimerFinishedEvent;

    /// <summary>A word or a time under the picture.</summary>
    public string Caption
    {
        get => CaptionText.Text;
        set
        {
            CaptionText.Text = value;
            _captionPaper.Active = value.Length > 0;
        }
    }

    public int Count
    {
        get => _badge.Count;
        set => _badge.Count = value;
    }

    /// <summary>True while a countdown is shown.</summary>
    public bool IsCounting { get; private set; }

    private TimerView CaptionText { get; }

    /// <summary>Shows the time that is left; nothing when there is none.</summary>
    public void InitTimer(TimeSpan left, DateFormatView format)
    {
        CaptionText.InitTimer(left, format);
        IsCounting = left > TimeSpan.Zero;
        Caption = IsCounting ? CaptionText.Text : "";
    }

    /// <summary>A gold disc with a shine: there is something new behind the button.</summary>
    public void SetHighlight(bool isHighlighted)
    {
        _disc.Gradient = isHighlighted ? Gradients.GoldCard : null;
        _disc.Border = isHighlighted ? new(Colors.Gold, 2) : null;
        if (isHighlighted)
            _shine.PlayEvery(Motion.ShineEvery);
        else
            _shine.Stop();
    }

    // Only the picture is dimmed: the countdown under a blocked button must stay readable.
    protected override void OnEnabledChanged(bool enabled) => _picture.Alpha = enabled ? 1 : 0.4f;
}
