namespace Kestrune.DebugTools;

/// <summary>Counts the frames of each second and shows the last count as outlined text.</summary>
public sealed class FPSCounter
{
    private const float ReferenceHeight = 1334;
    private const float ReferenceFontSize = 30;
    private const float OutlineSize = 3;

    private int m_fps;
    private float m_lastMeasure;
    private int m_framesCount;

    public static void DrawOutline(Label area, string text, TextStyle style, SKColor outlineColor, SKColor innerColor, float size)
    {
        area.Style = style with { Color = innerColor, Outline = new(Width: size / 2, Color: outlineColor) };
        area.Text = text;
    }

    public void Init(float time) => m_lastMeasure = time;

    /// <summary>The window moves on by exactly one second, so after a stall it needs a frame for each second to catch up.</summary>
    public void Tick(float time)
    {
        m_framesCount++;
        if (time - m_lastMeasure < 1)
            return;

        (m_fps, m_framesCount) = (m_framesCount, 0);
        m_lastMeasure += 1;
    }

    public void Draw(Label area, float screenHeight)
    {
        area.TextAlign = TextAlign.Right;
        area.Vertical = Align.Center;
        var style = new TextStyle { Weight = 700, Size = (int)(screenHeight / ReferenceHeight * ReferenceFontSize) };
        DrawOutline(area, $"{m_fps}", style, SKColors.White, SKColors.Black, OutlineSize);
    }
}
