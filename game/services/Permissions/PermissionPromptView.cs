/*
 * Asks the player about one permission and hands the result out as a task. The constructor dims
 * the whole screen, centres a card on it and builds three buttons through CreateButton, each tied
 * to one PermissionState. The buttons and the back key all complete the same task source, so the
 * first of them decides what the code awaiting Answer receives.
 */
namespace Kestrune.Views;

/// <summary>The system's prompt for one permission. The back key refuses it for this time.</summary>
internal sealed class PermissionPromptView : OutsideView
{
    /// <summary>
    /// Completed at most once. Code that awaits Answer may continue inside the click or back
    /// handler that sets the result.
    /// </summary>
    private readonly TaskCompletionSource<PermissionState> _answer = new();

    public PermissionPromptView(Permission permission)
    {
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = SKColors.Black.WithAlpha(0x8C) },
            new Box
            {
                Width = 300, Anchor = Anchor.Center, Color = PermissionLook.Page, Corners = Sizes.CardCorner,
                Children =
                [
                    new Column
                    {
                        Width = Length.Fill, Align = Align.Center, Spacing = 6, Padding = new(20, 24, 20, 20),
                        Children =
                        [
                            new Icon(PermissionLook.IconOf(permission)) { Width = 30, Height = 30, Color = PermissionLook.Accent },
                            new Label
                            {
                                Text = Localization.Get($"loc_permission_ask_{permission}"), Style = TextStyle.Head.In(PermissionLook.Text),
                                TextAlign = TextAlign.Center, Margin = new(0, 6, 0, 14),
                            },
                            CreateButton("loc_permission_allow", PermissionState.Granted),
                            CreateButton("loc_permission_refuse", PermissionState.Refused),
                            CreateButton("loc_permission_never", PermissionState.RefusedForGood),
                        ],
                    },
                ],
            },
        ];
    }

    public Task<PermissionState> Answer => _answer.Task;

    /// <summary>
    /// Refused rather than RefusedForGood, so the game may ask again. If a button has already
    /// answered, TrySetResult returns false, where SetResult would throw.
    /// </summary>
    protected override void OnBack() => _answer.TrySetResult(PermissionState.Refused);

    private Button CreateButton(string textKey, PermissionState answer)
    {
        var button = new Button
        {
            Width = Length.Fill, Height = 48,
            Children =
            [
                new Box { Width = Length.Fill, Height = Length.Fill, Color = PermissionLook.AccentTint, Corners = Sizes.SmallCorner },
                new Label { Text = Localization.Get(textKey), Style = TextStyle.Strong.In(PermissionLook.Accent), Anchor = Anchor.Center },
            ],
        };
        // The first answer stands: after a tap on allow, a tap on refuse changes nothing.
        button.ClickEvent += () => _answer.TrySetResult(answer);
        return button;
    }
}
