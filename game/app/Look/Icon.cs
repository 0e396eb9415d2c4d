namespace Kestrune;

/// <summary>An interface icon, 24 units by default: <c>new Icon(Icons.Back)</c>.</summary>
public sealed class Icon : VectorIcon
{
    private string _name = "";

    public Icon()
        : this("")
    {
    }

    public Icon(string name)
    {
        Color = Colors.Ink;
        Width = Sizes.Icon;
        Height = Sizes.Icon;
        Shape = name;
    }

    /// <summary>One of <see cref="Icons"/>; empty for none.</summary>
    public string Shape
    {
        get => _name;
        set
        {
            _name = value;
            Path = value.Length > 0 ? Icons.Find(value) : null;
        }
    }
}
