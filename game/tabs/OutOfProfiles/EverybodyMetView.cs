namespace Kestrune.Views;

/// <summary>Covers the Match page once the player has matched with every character.</summary>
public sealed class EverybodyMetView : SpinnerSheet
{
    /// <summary>The text when no next deck brings tickets.</summary>
    public const string WithoutTickets = "loc_everybody_met_no_tickets";

    private readonly string _textKey;
    private readonly Label _text;
    private readonly RoseButton _messagesButton;

    public event Action? MessagesButtonTapEvent;

    /// <param name="textKey">What the page says below the title. It can have a place for the time until the next deck.</param>
    public EverybodyMetView(string textKey)
    {
        _textKey = textKey;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, 28, Sizes.PopupMargin, Sizes.TabBar + 32),
                Children =
                [
                    new Label { Text = Localization.Get("loc_everybody_met_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    _text = new Label { Text = Localization.Get(textKey, "00:00:00"), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                    _messagesButton = new RoseButton { Name = "Pastime", Width = Length.Fill, Margin = new(0, 16, 0, 0) },
                ],
            },
        ];
        _messagesButton.ClickEvent += () => MessagesButtonTapEvent?.Invoke();
    }

    /// <param name="pastime">What the button leads to.</param>
    /// <param name="nextDeck">In local time.</param>
    /// <param name="bringsTickets">Some photos still take tickets, so the next deck is worth a promise.</param>
    public void Init(Pastime pastime, DateTime nextDeck, bool bringsTickets)
    {
        _messagesButton.Text = Localization.Get(Pastimes.TextKey(pastime));
        CountDown(_text, bringsTickets ? _textKey : WithoutTickets, nextDeck);
    }
}
