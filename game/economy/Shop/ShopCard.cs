namespace Kestrune.Views;

/// <summary>One thing on the shelf: its picture, what it is, and at the lower edge the buttons that bring it.</summary>
public abstract class ShopCard : Card
{
    private const float CardHeight = 202;
    private const float ButtonMargin = 10;
    private const double PulseSeconds = 0.25;
    private const float PulseScale = 1.25f;

    private readonly Button _infoButton;
    private Tween? _pulse;

    protected ShopCard()
    {
        Width = Length.Fill;
        Height = CardHeight;
        Children =
        [
            PurchaseImage = new Picture { Anchor = Anchor.Top },
            _infoButton = new Button
            {
                Name = "Info", Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight,
                Children = [new Icon(Icons.Info) { Width = 22, Height = 22, Anchor = Anchor.Center, Color = Colors.Away }],
            },
        ];
        _infoButton.ClickEvent += OnShowInfoPopupEvent;
    }

    /// <summary>From its centre a bought box sets out.</summary>
    public Vector2 CenterCard => PurchaseImage.ToCanvas(PurchaseImage.Size / 2);

    protected Picture PurchaseImage { get; }

    protected bool HasInfo
    {
        set => _infoButton.Active = value;
    }

    /// <summary>Points at the card: it swells once.</summary>
    public Tween PlayAnimation()
    {
        // A pulse that started from an enlarged card would end enlarged.
        _pulse?.Finish();
        return _pulse = this.ScaleTo(PulseScale, PulseSeconds).Repeat(2, thereAndBack: true);
    }

    protected abstract void OnShowInfoPopupEvent();

    /// <summary>Lays a button where the card is bought.</summary>
    protected TButton AddButton<TButton>(TButton button)
        where TButton : GameButton
    {
        button.ButtonSize = ButtonSize.Small;
        button.Width = Length.Fill;
        button.Margin = new(ButtonMargin, 0, ButtonMargin, ButtonMargin + 4);
        button.Anchor = Anchor.Bottom;
        Add(button);
        return button;
    }
}
