/*
 * Lays a paper with a cross and a confirm button over a veil. Both buttons merely close the popup,
 * so the choice makes no difference: RestartGame, which waits for the closing, brings on the next
 * person either way.
 */
namespace Kestrune.Views.Popups;

/// <summary>Tells that the time with this person ran out before the top stage.</summary>
public sealed class FinishLoveGameViewPopup : AnimatedPopupView
{
    public FinishLoveGameViewPopup()
    {
        var closeButton = RoundButton.Cross();
        var confirmButton = new RoseButton { Text = Localization.Get("loc_lovegame_finish_next"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var paper = new FacePaper
        {
            Title = Localization.Get("loc_lovegame_finish_title"), Text = Localization.Get("loc_lovegame_finish_text"),
            Mood = "shy", Sign = Icons.Clock, Actions = [confirmButton],
        };
        paper.Add(closeButton);
        Children = [new PopupVeil(), paper];
        closeButton.ClickEvent += Close;
        confirmButton.ClickEvent += Close;
    }
}
