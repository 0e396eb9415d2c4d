namespace Kestrune.Engine;

/// <summary>A part of the stage as large as the canvas; taps fall through where nothing stands.</summary>
internal sealed class Layer : Container
{
    public Layer(string name)
    {
        Name = name;
        Width = Length.Fill;
        Height = Length.Fill;
    }
}
