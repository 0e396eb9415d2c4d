/*
 * Builds the offer page and reports to its owner through two channels. A click on a card's button
 * raises OfferDoneEvent, and going back completes the task from ClosedAsync. The view neither pays
 * credits nor closes itself: whoever opened it subscribes before opening it, awaits the task and
 * then calls Close.
 */
namespace Kestrune.Views;

/// <summary>The full-screen list of offers.</summary>
internal sealed class OfferwallView : OutsideView
{
    private readonly TaskCompletionSource _closed = new();

    public event Action<Offer>? OfferDoneEvent;

    public OfferwallView(IReadOnlyList<Offer> offers, IReadOnlyList<string> done)
    {
        // Assigned inside the initializer below, so that the bar can be placed in the tree and
        // still be reached afterwards to attach its back event.
        TopBar topBar;
        Children =
        [
            new PageBackground(),
            new Column
            {
                Width = Length.Fill,
                Children =
                [
                    topBar = new TopBar { Title = Localization.Get("loc_offerwall_title") },
                    new Column
                    {
                        Width = Length.Fill, Spacing = 12, Padding = new(Sizes.PageMargin, 8),
                        Children =
                        [
                            new Label { Text = Localization.Get("loc_offerwall_text"), Style = TextStyle.Body.In(Colors.InkSoft), Width = Length.Fill },
                            .. offers.Select(offer => CreateCard(offer, done.Contains(offer.Id))),
                        ],
                    },
                ],
            },
        ];
        // The bar's back button and the view's own OnBack share one path, so both end in the same
        // completed task.
        topBar.BackEvent += OnBack;
    }

    public Task ClosedAsync() => _closed.Task;

    /// <summary>
    /// TrySetResult ignores a repeated back, where SetResult would throw on the second call.
    /// </summary>
    protected override void OnBack() => _closed.TrySetResult();

    private Card CreateCard(Offer offer, bool isDone)
    {
        // Starts active for an offer already done, so a reopened page shows the same state as the
        // one on which it was finished.
        var check = new CheckMark(Colors.Mint) { Anchor = Anchor.Center, Active = isDone };
        var button = new WhiteButton { Name = offer.Id, Text = Localization.Get("loc_offer_done"), ButtonSize = ButtonSize.Small };
        if (isDone)
            HideInPlace(button);
        // Runs at most once per card, because its first step makes the button non-interactable.
        // That step comes before the event, whose handler pays the credits: a 10-credit offer adds
        // 10, not 20, on a double click.
        button.ClickEvent += () =>
        {
            HideInPlace(button);
            check.Active = true;
            OfferDoneEvent?.Invoke(offer);
        };
        return new()
        {
            Width = Length.Fill,
            Children =
            [
                new Row
                {
                    Width = Length.Fill, Align = Align.Center, Spacing = 12, Padding = new(12),
                    Children =
                    [
                        new Picture { SpriteId = offer.SpriteId, Width = 48, Height = 48 },
                        new Column
                        {
                            Width = Length.Fill, Spacing = 4,
                            Children =
                            [
                                new Label { Text = Localization.Get(offer.TitleKey), Style = TextStyle.Strong, Width = Length.Fill },
                                new Label { Text = Localization.Get(offer.TextKey), Style = TextStyle.Small.In(Colors.InkSoft), Width = Length.Fill },
                                new Label { Text = $"<sprite name=Coins> +{offer.Credits}", Style = TextStyle.Number },
                            ],
                        },
                        new Container { Children = [button, check] },
                    ],
                },
            ],
        };
    }

    /// <summary>Keeps the button's space: without it the texts would wrap anew, and the cards below would move away from under the pointer.</summary>
    private static void HideInPlace(Button button) => (button.Alpha, button.Interactable) = (0, false);
}
