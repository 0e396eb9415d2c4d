/*
 * Lays out the rating prompt and passes its two buttons on as events, leaving the store link, the
 * stored answer and the closing to the subscriber. Neither button closes the popup by itself, so
 * the subscriber has to do that for both.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks the player to rate the game on its store page.</summary>
public sealed class RateUsViewPopup : AnimatedPopupView
{
    public event Action? CloseButtonTapEvent;

    public event Action? LikeButtonTapEvent;

    public RateUsViewPopup()
    {
        // Assigned inside the tree below, and needed afterwards only to connect the clicks.
        RoseButton likeButton;
        TextButton closeButton;
        Children =
        [
            new PopupVeil(),
            new FacePaper
            {
                Mood = "joy",
                Sign = Icons.Heart,
                Title = Localization.Get("loc_rate_us_title"),
                Text = Localization.Get("loc_rate_us_text"),
                Actions =
                [
                    likeButton = new RoseButton { Name = "Like", Text = Localization.Get("loc_rate_us_like"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    closeButton = new TextButton { Name = "Close", Text = Localization.Get("loc_rate_us_later"), ButtonSize = ButtonSize.Small },
                ],
            },
        ];

        likeButton.ClickEvent += OnLikeButtonTapEvent;
        closeButton.ClickEvent += OnCloseButtonTapEvent;
    }

    private void OnLikeButtonTapEvent() => LikeButtonTapEvent?.Invoke();

    private void OnCloseButtonTapEvent() => CloseButtonTapEvent?.Invoke();
}
