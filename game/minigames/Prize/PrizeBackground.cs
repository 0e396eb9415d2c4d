namespace Kestrune.Views;

/// <summary>The night behind a box or a prize, lit from the middle of the screen.</summary>
public sealed class PrizeBackground : Container
{
    private static readonly Vector2 LightFrom = new(0.5f, 0.48f);

    private static readonly Gradient Night = Gradient.Radial(LightFrom, (0, new(0xB0, 0x22, 0x68)), (0.5f, new(0x5C, 0x16, 0x56)), (1, Colors.Night));

    public PrizeBackground()
    {
        Width = Height = Length.Fill;
        TakesTaps = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Gradient = Night },
            Rays = new Rays { Center = LightFrom, Reach = 340, Color = new(0xFF, 0xC0, 0xB4, 0x70) },
        ];
    }

    public Rays Rays { get; }
}
