namespace Kestrune.Engine;

/// <summary>A full-canvas layer of the stage. Taps pass through where it is empty.</summary>
internal sealed class Layer : Container
{
    public Layer(string name)
    {
        Name = name;
        Width = Length.Fill;
        Height = Length.Fill;
    }
}
