/*
 * Stacks nine markup samples and then four labels that test how text fits its space. The samples
 * are shared static strings, and Build makes a new label for each one.
 */
namespace Kestrune.Gallery;

/// <summary>Text rendering: each kind of markup, other scripts, and overflow.</summary>
public sealed class TextsPage : GalleryPage
{
    /// <summary>
    /// Three labels use this text with different limits: no line limit, one line that may shrink to
    /// half its size, and one line without a smaller scale set.
    /// </summary>
    private const string TooLong = "Wear something you can dance in tonight, and bring an umbrella";

    /// <summary>
    /// The last sample passes a single argument, so index 0 has a value while the other braces have
    /// none, and the name is escaped so that its tag is not read as markup.
    /// </summary>
    private static readonly string[] Samples =
    [
        "<b>Bold</b>, <i>slanted</i>, <u>underlined</u>, <s>struck</s>, <uppercase>loud</uppercase>",
        "<color=#D81E5B>Rose</color>, <size=150%>larger</size>, <size=12>smaller</size>, <voffset=0.4em>raised</voffset>",
        """<sprite name="Coins"> 20, <sprite name=Gifts> 2 and a smile :smile_fire:""",
        """<size=24><color=white><font="Nunito Black" material="Outline Rose">With an outline</font></color></size>""",
        "<align=center>In the middle</align>",
        "<align=right>On the right</align>",
        "مساء الخير <sprite name=Coins> 20",
        "Добрый вечер, こんばんは",
        Format.Text("{0} has stray {braces} and a {9}", RichText.Escape("<b>Robin")),
    ];

    public override Node Build()
    {
        // Registered before the labels are made, because one of the samples refers to this
        // material by name.
        TextMaterials.Add("Outline Rose", new(Colors.Rose, 2));
        return new Column
        {
            Width = Length.Fill, Padding = 16, Spacing = 16, Align = Align.Stretch,
            Children =
            [
                .. Samples.Select(static text => new Label { Text = text, Style = TextStyle.Body }),
                new Label { Text = TooLong, Style = TextStyle.Body },
                new Label { Text = TooLong, Style = TextStyle.Body, MaxLines = 1, MinScale = 0.5f },
                new Label { Text = TooLong, Style = TextStyle.Body, MaxLines = 1 },
                new Label { Text = "Larger on a longer screen", Style = TextStyle.Head, ByAspect = [new AspectDependentFontSize((16 / 9f, 18), (22 / 9f, 26))] },
            ],
        };
    }
}
