namespace Kestrune.Views;

/// <summary>The toast that announces a special choice or rates its answer. A touch or a key dismisses it early.</summary>
public sealed class ReactionNotificationView : Card
{
    public const double FadeSeconds = 0.5;

    private const double ShownSeconds = 5;

    private readonly Label _icon;
    private readonly Label _title;
    private readonly Label _description;

    public ReactionNotificationView()
    {
        Width = Length.Fill;
        Margin = new(16, 0);
        Shadow = Shadows.Floating;
        Active = false;
        TakesTaps = false;
        Children =
        [
            new Row
            {
                Width = Length.Fill, Padding = new(14, 5), Spacing = 12, Align = Align.Center,
                Children =
                [
                    _icon = new Label { Style = TextStyle.Title },
                    new Column
                    {
                        Width = Length.Fill,
                        Children =
                        [
                            _title = new Label { Style = TextStyle.Number },
                            _description = new Label { Style = TextStyle.Small.In(Colors.InkSoft) },
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>True when the toast starts to fade in, false when it starts to fade out.</summary>
    public event Action<bool>? FadeEvent;

    /// <summary>Waits for a toast that is still shown.</summary>
    public void ShowNotification(ReactionType reaction) => Stage?.Frames.Run(() => Show(reaction));

    private async Task Show(ReactionType reaction)
    {
        if (Active && !await Stage!.Frames.Until(() => !Active, Lifetime.Token))
            return;

        InitNotification(reaction);
        Alpha = 0;
        Active = true;
        FadeEvent?.Invoke(true);
        if (await this.FadeTo(1, FadeSeconds))
            await HideNotification(ShownSeconds);
    }

    /// <summary>Fades out after the delay, or at the first touch or key.</summary>
    private async Task HideNotification(double delaySeconds)
    {
        // Kept in locals: Stage is null once the chat has closed, and the handlers must still be removed.
        var (input, frames) = (Stage!.Input, Stage.Frames);
        using var dismissal = CancellationTokenSource.CreateLinkedTokenSource(Lifetime.Token);
        input.TouchEvent += Dismiss;
        input.KeyEvent += Dismiss;
        await frames.Delay(delaySeconds, dismissal.Token);
        input.TouchEvent -= Dismiss;
        input.KeyEvent -= Dismiss;
        FadeEvent?.Invoke(false);
        await this.FadeTo(0, FadeSeconds);
        Active = false;

        void Dismiss<T>(T _) => dismissal.Cancel();
    }

    private void InitNotification(ReactionType reaction)
    {
        var (icon, title, description) = reaction switch
        {
            ReactionType.PositiveReaction => ("smile_fire", "loc_reactions_2", "loc_reactions_3"),
            ReactionType.NegativeReaction => ("smile_heart", "loc_reactions_4", "loc_reactions_5"),
            ReactionType.StimulateReaction => ("smile_devil", "loc_reactions_choise_matters", "loc_reactions_1"),
            _ => throw new ArgumentOutOfRangeException(nameof(reaction), reaction, "There is no such reaction."),
        };
        _icon.Text = RichText.Sprite(icon);
        _title.Text = Localization.Get(title);
        _description.Text = Localization.Get(description);
    }
}
