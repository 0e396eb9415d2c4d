namespace Kestrune.Views;

/// <summary>The base of the shop's cards: a picture, an info button, a shine, and the purchase buttons at the lower edge.</summary>
public abstract class ShopCard : Card
{
    private const float CardHeight = 202;
    private const float ButtonMargin = 10;
    private const double PulseSeconds = 0.25;
    private const float PulseScale = 1.25f;
    private const double FirstShine = 1.2;
    private const double ShineRowDelay = 0.6;
    private const double ShineColumnDelay = 1.5;

    private readonly Button _infoButton;
    private Tween? _pulse;
    private Tween? _shineStart;
    private double _shineDelay;

    protected ShopCard()
    {
        Width = Length.Fill;
        Height = CardHeight;
        Children =
        [
            PurchaseCardNode = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    PurchaseImage = new Picture { Anchor = Anchor.Top },
                    _infoButton = new Button
                    {
                        Name = "Info", Width = Sizes.Touch, Height = Sizes.Touch, Anchor = Anchor.TopRight,
                        Children = [new Icon(Icons.Info) { Width = 22, Height = 22, Anchor = Anchor.Center, Color = Colors.Away }],
                    },
                ],
            },
            Shine = new Shine { Corners = Sizes.CardCorner },
        ];

        _infoButton.ClickEvent += OnShowInfoPopupEvent;
    }

    /// <summary>The centre of the picture on the canvas, where a bought box starts its flight.</summary>
    public Vector2 CenterCard => PurchaseImage.ToCanvas(PurchaseImage.Size / 2);

    /// <summary>The face that shows the item and its buttons.</summary>
    protected Container PurchaseCardNode { get; }

    protected Picture PurchaseImage { get; }

    protected Shine Shine { get; }

    protected virtual bool ShinesRepeatedly => true;

    protected bool HasInfo
    {
        set => _infoButton.Active = value;
    }

    /// <summary>Draws attention to the card: it swells once.</summary>
    public Tween PlayAnimation()
    {
        // A pulse that started from an enlarged card would end enlarged.
        _pulse?.Finish();

        return _pulse = this.ScaleTo(PulseScale, PulseSeconds).Repeat(2, thereAndBack: true);
    }

    /// <summary>Restarts the shine with a delay by grid position, so that the cards do not shine together.</summary>
    public void SetShinyEffect(int row, int column)
    {
        _shineDelay = FirstShine + (ShineRowDelay * row) + (ShineColumnDelay * column);
        RestartShine();
    }

    protected abstract void OnShowInfoPopupEvent();

    protected void RestartShine()
    {
        _shineStart?.Stop();
        Shine.Stop();
        if (ShinesRepeatedly)
            _shineStart = this.Sequence().Wait(_shineDelay).Do(() => Shine.PlayEvery(Motion.ShineEvery)).Play();
    }

    /// <summary>Sizes a button and anchors it at the card's lower edge.</summary>
    protected static TButton AtBottom<TButton>(TButton button)
        where TButton : GameButton
    {
        button.ButtonSize = ButtonSize.Small;
        button.Width = Length.Fill;
        button.Margin = new(ButtonMargin, 0, ButtonMargin, ButtonMargin + 4);
        button.Anchor = Anchor.Bottom;

        return button;
    }
}
