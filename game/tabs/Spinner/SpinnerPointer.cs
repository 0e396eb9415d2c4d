namespace Kestrune.Views;

/// <summary>The heart above the strip. Each passing face deflects its tip, which then snaps back.</summary>
internal sealed class SpinnerPointer : Container
{
    private const float MostDegrees = 16;

    /// <summary>The distance past the pointer, in steps of the strip, at which the tip snaps back.</summary>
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
    public void Deflect(float phase) => Rotation = phase < 0 && phase > -SlipsAt ? MostDegrees * -phase / SlipsAt : 0;
}
