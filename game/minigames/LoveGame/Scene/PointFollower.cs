/*
 * Keeps a particle effect centred on a named point of a skeleton by moving itself on every update.
 * Playing and stopping have no influence on this, so the effect is in place whenever Play is
 * called.
 */
namespace Kestrune.Views;

/// <summary>Particles that stay on a point attachment of a skeleton. Add it to the skeleton's parent.</summary>
public sealed class PointFollower : Container
{
    private const float Spread = 44;

    private readonly Skeleton _skeleton;
    private readonly string _slotName;
    private readonly Particles _effect;

    public PointFollower(Skeleton skeleton, string slotName, ParticleStyle style)
    {
        (_skeleton, _slotName) = (skeleton, slotName);
        TakesTaps = false;
        Children = [_effect = new Particles(style) { Width = Spread, Height = Spread }];
    }

    public bool Playing => _effect.Playing;

    public void Play() => _effect.Play();

    protected override void OnUpdate(float seconds)
    {
        // When the skeleton yields no point, the last position is kept. Otherwise the point goes
        // through the canvas into the parent's space, and half the size is taken off to centre the
        // node.
        if (_skeleton.PointPosition(_slotName) is { } point)
            Position = Parent!.FromCanvas(_skeleton.ToCanvas(point)) - (Size / 2);
    }
}
