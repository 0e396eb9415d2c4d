/*
 * Wraps a button and a bubble in Lit, which adds a Shine to each and collects it in a list shared
 * with Build. The effects start only once the page is assembled.
 */
using Kestrune.Views;

namespace Kestrune.Gallery;

/// <summary>The shine effect on buttons and bubbles. Take its picture after 0.3 seconds.</summary>
public sealed class ShinePage : GalleryPage
{
    public override Node Build()
    {
        var shines = new List<Shine>();
        var page = new Column { Anchor = Anchor.Center, Spacing = 24, Children = [Lit(new GoldButton { Text = "Collect", Width = 200 }), Lit(NewBubble())] };
        var sparkles = new SetVFXSizeInMessage();
        // Lit returns the node it was given, so the bubble is a direct child of the column; Single
        // throws unless there is exactly one.
        page.Children.OfType<BubblePaper>().Single().Add(sparkles);
        sparkles.Play();
        foreach (var shine in shines)
            shine.PlayEvery(Motion.ShineEvery);
        return page;

        Container Lit(Container node)
        {
            var shine = new Shine { Corners = node is BubblePaper paper ? paper.Corners : Corners.Round };
            shines.Add(shine);
            node.Add(shine);
            return node;
        }
    }

    private static BubblePaper NewBubble() => new()
    {
        Kind = BubbleKind.Gifts,
        Children = [new Label { Text = "These flowers are for you", Style = TextStyle.Body.In(SKColors.White), Margin = new(14, 8) }],
    };
}
