namespace Kestrune.Views;

/// <summary>The heart above the strip. Each face that passes takes its tip along and lets it go.</summary>
internal sealed class SpinnerPointer : Container
{
    private const float MostDegrees = 16;

    /// <summary>Of the way to the next face: here the tip slips off.</summary>
    private const float SlipsAt = 0.42f;

    public SpinnerPointer()
    {
        Width = Height = 49;
        Pivot = new(0.5f, 0.2f);
        TakesTaps = false;
        CacheAsPicture = true;
        Children = [new Picture { SpriteId = "pointer", Width = Length.Fill, Height = Length.Fill }];
    }

    /// <param name="phase">Where the nearest face stands: 0 under the pointer, -0.5 halfway past it.</param>
    public void Feel(float phase) => Rotation = phase < 0 && phase > -SlipsAt ? MostDegrees * -phase / SlipsAt : 0;
}
