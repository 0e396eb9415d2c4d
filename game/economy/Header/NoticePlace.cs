namespace Kestrune.Views;

/// <summary>
/// Finds room for a notice in the upper part of whatever screen is open: beside the back arrow, or below the header's buttons. There it covers a
/// title at most, but no control that the player may just be reaching for.
/// </summary>
internal static class NoticePlace
{
    /// <summary>Between the tried places, and between the points looked at in each. Every control reaches much farther.</summary>
    private const float Step = 4;
    private const float Across = 8;
    private const float Down = 14;

    private const float Gap = 2;
    private const float Narrowest = 236;
    private const float Widest = 343;

    /// <summary>Below this line begins what the player is looking at.</summary>
    private const float Lowest = 112;

    /// <summary>A control or a header takes a smaller share of the screen than this, a page or a list a larger one.</summary>
    private const float LargestControl = 0.4f;

    /// <summary>The highest free place; null if there is none.</summary>
    public static SKRect? Find(Stage stage, float height)
    {
        var size = new Vector2(stage.Size.X, height + (2 * Gap));
        for (var top = stage.SafeArea.Top + Step; top <= stage.SafeArea.Top + Lowest; top += Step)
        {
            // Every gap that is wide enough contains the middle of the screen, so a control there settles it.
            if (!IsFree(stage, new SKRect(size.X - Narrowest, top, Narrowest, top + size.Y)))
                continue;

            var (left, right) = FindGap(stage, top, size);
            if (right - left < Narrowest)
                continue;

            var width = Math.Min(Widest, right - left - (4 * Gap));
            return SKRect.Create((left + right - width) / 2, top + Gap, width, height);
        }

        return null;
    }

    public static bool IsFree(Stage stage, SKRect place)
    {
        for (var x = place.Left; x < place.Right; x += Across)
        {
            if (!IsFree(stage, x, place.Top, place.Bottom))
                return false;
        }

        return true;
    }

    /// <summary>The widest stretch of a band across the screen that no control reaches into.</summary>
    private static (float Left, float Right) FindGap(Stage stage, float top, Vector2 size)
    {
        var widest = (Left: 0f, Right: 0f);
        for (float left = 0, x = 0; x < size.X; x += Across)
        {
            // A control may begin right behind a free point.
            var right = x + Across < size.X ? x : size.X;
            if (!IsFree(stage, x, top, top + size.Y))
                left = x + Across;
            else if (right - left > widest.Right - widest.Left)
                widest = (left, right);
        }

        return widest;
    }

    private static bool IsFree(Stage stage, float x, float top, float bottom)
    {
        for (var y = top; y < bottom; y += Down)
        {
            if (!IsFree(stage, new Vector2(x, y)))
                return false;
        }

        return IsFree(stage, new Vector2(x, bottom - 1));
    }

    private static bool IsFree(Stage stage, Vector2 point) =>
        stage.Input.TargetAt(point) is not { } target || target.Size.X * target.Size.Y >= stage.Size.X * stage.Size.Y * LargestControl;
}
