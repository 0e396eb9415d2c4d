using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>How a match card moves when dragged, and how much of a picture must be scratched.</summary>
public sealed class CardSwipeParams
{
    public int DragSpeed { get; set; } = 1000;

    public int MaxAngle { get; set; } = 30;

    public float BottomCardStartScale { get; set; } = 0.7f;

    public float Multiplier { get; set; } = 2;

    public int SwipeThrashhold { get; set; } = 35;

    public float ResetCardTime { get; set; } = 0.5f;

    public float SwipeTweenSpeed { get; set; } = 10;

    public float SecondCardMaxScale { get; set; } = 1;

    public float MainCardScaleToMaxSpeed { get; set; } = 5;

    public double PerecentClear { get; set; } = 0.7f;

    public double PerecentClearPhotos { get; set; } = 0.7f;

    /// <summary>The distance at which a swiped card is completely off the screen.</summary>
    [JsonIgnore]
    public float CardSwipeEndPosition => Stage.CanvasWidth;
}
