namespace Kestrune.Data;

/// <summary>A marker on a chapter's sympathy bar.</summary>
public sealed class SympathyMarkerData
{
    public int MarkerIndex { get; set; }

    public string MarkerIcon { get; set; } = "";

    public string MarkerText { get; set; } = "";

    public float MarkerPercentPosition { get; set; }
}
