namespace Kestrune.Views;

/// <summary>Covers the Match page once the player has matched with every character.</summary>
public sealed class EverybodyMetView : SpinnerSheet
{
    public event Action? MessagesButtonTapEvent;

    /// <param name="textKey">What the page says below the title.</param>
    public EverybodyMetView(string textKey)
    {
        RoseButton messagesButton;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center, Spacing = 8, Padding = new(Sizes.PopupMargin, 28, Sizes.PopupMargin, Sizes.TabBar + 32),
                Children =
                [
                    new Label { Text = Localization.Get("loc_everybody_met_title"), Style = TextStyle.Title, TextAlign = TextAlign.Center },
                    new Label { Text = Localization.Get(textKey), Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center },
                    messagesButton = new RoseButton
                    {
                        Text = Localization.Get("loc_everybody_met_button"), Icon = Icons.Chat, Width = Length.Fill, Margin = new(0, 16, 0, 0),
                    },
                ],
            },
        ];
        messagesButton.ClickEvent += () => MessagesButtonTapEvent?.Invoke();
    }
}
