namespace Kestrune.Engine;

/// <summary>A full screen. Several can live, the last one on top.</summary>
public abstract class Scene : Container
{
    protected Scene()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }
}
