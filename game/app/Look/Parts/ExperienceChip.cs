namespace Kestrune;

/// <summary>A small white pill with a picture and a number, as "&lt;sprite name=Exp&gt; +5".</summary>
public sealed class ExperienceChip : Box
{
    /// <summary>At the top right of a button. It overlaps the rim only, and stays clear of the price pill inside.</summary>
    public static readonly Anchor OnTopEdge = new(new Vector2(1, 0), new Vector2(1, 0.86f));

    private readonly Label _label;

    public ExperienceChip()
    {
        Color = Colors.Paper;
        Corners = Corners.Round;
        Shadow = Shadows.Small;
        Height = 22;
        Children = [_label = new Label { Style = TextStyle.Tiny, Anchor = Anchor.Center, Margin = new(4, 0, 8, 0), MaxLines = 1 }];
    }

    /// <summary>The chip's text; empty if nothing is earned.</summary>
    /// <param name="experience">The experience points.</param>
    /// <param name="eventPoints">Null unless a holiday event pays points.</param>
    public static string TextOf(int experience, int? eventPoints = null)
    {
        var text = experience > 0 ? $"{RichText.Sprite(nameof(Currency.Exp))} +{experience}" : "";
        return eventPoints is { } points ? $"{text} {RichText.Sprite(nameof(Currency.EventPoints))} +{points}".TrimStart() : text;
    }

    public string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }
}
