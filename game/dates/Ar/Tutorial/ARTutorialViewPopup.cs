namespace Kestrune.Views.Popups;

/// <summary>A step of the room date's tutorial. It has no veil, since the tutorial dims the screen itself, and the back key cannot skip it.</summary>
public abstract class ARTutorialViewPopup : AnimatedPopupView
{
    /// <param name="mark">Stands in the middle of the picture.</param>
    protected ARTutorialViewPopup(Node mark, string titleKey, string textKey)
    {
        DefaultEscape = false;
        mark.Anchor = Anchor.Center;
        Paper = new RoomPaper(pictureHeight: 196) { Title = Localization.Get(titleKey), Text = Localization.Get(textKey) };
        Paper.Scene.Add(mark);
        Children = [Paper];
    }

    protected RoomPaper Paper { get; }

    protected static Box Disc(string icon, SKColor color) => new()
    {
        Width = 84, Height = 84, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating,
        Children = [new Icon(icon) { Width = 44, Height = 44, Color = color, Anchor = Anchor.Center }],
    };
}
