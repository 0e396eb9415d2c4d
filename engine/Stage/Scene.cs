namespace Kestrune.Engine;

/// <summary>A full screen. Several can be loaded at once; the last one is on top.</summary>
public abstract class Scene : Container
{
    protected Scene()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }
}
