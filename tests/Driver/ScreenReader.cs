using System.Numerics;
using Kestrune.Engine;
using Kestrune.Views.Popups;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>
/// Reads the stage as a player sees it. Skips nodes that are inactive, faded out, scaled to zero, scrolled away, or covered by a popup or an opaque
/// node.
/// </summary>
internal sealed class ScreenReader(Stage stage)
{
    private const float LeastAlpha = 0.2f;
    private const float CoveringAlpha = 0.5f;
    private const float LeastSize = 1;

    /// <summary>The visible texts, top to bottom.</summary>
    public IReadOnlyList<SeenText> ReadTexts() =>
        [.. Visible()
            .Select(static seen => new SeenText(TextOn(seen.Node), seen.Node, seen.Center))
            .Where(static text => text.Text.Length > 0)
            .OrderBy(static text => MathF.Round(text.Center.Y))
            .ThenBy(static text => text.Center.X)];

    /// <summary>A description of each text that does not fit.</summary>
    public IReadOnlyList<string> ReadMisfits() =>
        [.. TextFit.Check([.. Visible().Select(static seen => seen.Node).OfType<Label>().Where(static label => Readable(label.Text).Length > 0)], stage.Size)];

    public IReadOnlyList<string> ReadButtonMisfits()
    {
        var visible = Visible();
        return [.. ButtonFit.Check(
            [.. visible.Where(static seen => seen.Node is Button).Select(static seen => (NameOf(seen.Node), seen.Node))],
            [.. visible.Select(static seen => seen.Node).OfType<Label>().Where(static label => Readable(label.Text).Length > 0)],
            stage.Size)];
    }

    /// <summary>The nodes that react to a tap now.</summary>
    public IReadOnlyList<SeenText> ReadTargets() =>
        [.. Visible()
            .Where(seen => seen.Node is IPressable && TapOn(seen.Node, seen.Center) == Tap.Reacts)
            .Select(static seen => new SeenText(NameOf(seen.Node), seen.Node, seen.Center))
            .Where(static seen => seen.Text.Length > 0)];

    /// <summary>
    /// The point to tap for a name or a text; null if the caller should keep waiting. An exact match wins over a partial one, even while it is not
    /// yet interactable: "Collect" never taps "Collect twice" just because that appeared first.
    /// </summary>
    /// <param name="isLastTry">Also accepts a partial match in a text that is not interactable.</param>
    public Vector2? Find(string textOrName, bool isLastTry)
    {
        var (whole, parts) = FindAll(textOrName);
        foreach (var places in new[] { whole, parts })
        {
            if (places[Tap.Reacts].Any())
                return places[Tap.Reacts].First().Center;

            if (places[Tap.Waits].Any() && !isLastTry)
                return null;
        }

        if (whole[Tap.Waits].Any() || parts[Tap.Waits].Any())
            return null;

        return whole[Tap.NoTarget].Concat(isLastTry ? parts[Tap.NoTarget] : []).Select(static seen => (Vector2?)seen.Center).FirstOrDefault();
    }

    /// <summary>
    /// A button with this name or text that looks as it did when it could be tapped, but ignores a tap now; null if there is none. Those of a popup that
    /// is leaving have had their tap.
    /// </summary>
    /// <param name="earlier">The buttons that reacted then.</param>
    public Node? FindIgnored(string textOrName, IReadOnlySet<Node> earlier)
    {
        var (whole, parts) = FindAll(textOrName);
        var waiting = whole.Count > 0 ? whole : parts;
        return waiting[Tap.Waits].Select(static seen => seen.Node.Closest<IPressable>())
            .Where(static button => button is { CanPress: true })
            .OfType<Node>()
            .FirstOrDefault(button => earlier.Contains(button) && button.Closest<BasePopupView>() is not { Closing: true });
    }

    public bool Shows(string textOrName) => FindAll(textOrName) is { Whole.Count: > 0 } or { Parts.Count: > 0 };

    /// <summary>The place to tap for the first field that can be written into.</summary>
    public Vector2? FindField()
    {
        foreach (var (node, center) in Visible())
        {
            if (node is InputField && TapOn(node, center) == Tap.Reacts)
                return center;
        }

        return null;
    }

    /// <summary>The first active node of this type, whether or not it can be seen.</summary>
    public T? FindNode<T>() where T : Node
    {
        return Find(stage.Root);

        static T? Find(Node node) =>
            !node.Active ? null : node as T ?? (node as Container)?.Children.Select(Find).FirstOrDefault(static found => found is not null);
    }

    public static bool ContainsWords(string text, string words)
    {
        if (words.Length == 0)
            return false;

        for (var at = text.IndexOf(words, StringComparison.Ordinal); at >= 0; at = text.IndexOf(words, at + 1, StringComparison.Ordinal))
        {
            var end = at + words.Length;
            if ((at == 0 || !IsInWord(text[at - 1], text[at])) && (end == text.Length || !IsInWord(text[end - 1], text[end])))
                return true;
        }

        return false;
    }

    private static bool IsInWord(char left, char right) => char.IsLetterOrDigit(left) && char.IsLetterOrDigit(right);

    private static string TextOn(Node node) => node switch
    {
        Label label => Readable(label.Text),
        InputField { Text.Length: 0 } field => field.Placeholder,
        InputField { Secret: true } field => new('•', field.Text.Length),
        InputField field => field.Text,
        _ => "",
    };

    private static string Readable(string text) => RichText.Strip(text).Trim();

    private static string NameOf(Node node)
    {
        if (node.Name.Length > 0)
            return node.Name;

        return node is Button { Text.Length: > 0 } button ? Readable(button.Text) : FirstText(node);
    }

    private static string FirstText(Node node) => node switch
    {
        Label or InputField => TextOn(node),
        Container container => container.Children.Where(static child => child.Active).Select(FirstText).FirstOrDefault(static text => text.Length > 0) ?? "",
        _ => "",
    };

    private (ILookup<Tap, (Node Node, Vector2 Center)> Whole, ILookup<Tap, (Node Node, Vector2 Center)> Parts) FindAll(string textOrName)
    {
        var visible = Visible();
        var texts = ReadTexts();

        // A row without a name is listed by its first text, and that may be scrolled away.
        var whole = visible.Where(seen => seen.Node.Name == textOrName)
            .Concat(texts.Where(text => text.Text == textOrName).Select(static text => (text.Node, text.Center)))
            .Concat(visible.Where(seen => seen.Node is IPressable and not BasePopupView && NameOf(seen.Node) == textOrName));
        var parts = texts.Where(text => text.Text != textOrName && ContainsWords(text.Text, textOrName)).Select(static text => (text.Node, text.Center));
        return (ByTap(whole), ByTap(parts));

        ILookup<Tap, (Node Node, Vector2 Center)> ByTap(IEnumerable<(Node Node, Vector2 Center)> found) => found.ToLookup(seen => TapOn(seen.Node, seen.Center));
    }

    private Tap TapOn(Node node, Vector2 point)
    {
        // A popup handles taps on its background, but that does not make its contents tappable.
        var target = node.Closest<IPressable>();
        if (target is null or BasePopupView)
            return Tap.NoTarget;

        var isReached = !stage.Input.Locked && stage.Input.TargetAt(point)?.Closest<IPressable>() == target;
        return isReached && target.CanPress && target is Node { Reacts: true } ? Tap.Reacts : Tap.Waits;
    }

    private List<(Node Node, Vector2 Center)> Visible()
    {
        stage.Layout();
        var found = new List<(Node, Vector2)>();
        Collect(stage.Root, SKRect.Create(stage.Size.X, stage.Size.Y), 1, found);
        return found;
    }

    private void Collect(Node node, SKRect clip, float alpha, List<(Node Node, Vector2 Center)> found)
    {
        alpha *= node.Alpha;
        if (!node.Active || alpha < LeastAlpha)
            return;

        var rect = node.CanvasRect;
        var seen = SKRect.Intersect(rect, clip);
        if (alpha > CoveringAlpha && node.IsOpaqueAt(new(seen.MidX, seen.MidY)))
            found.RemoveAll(below => Covers(node, seen, below.Node, below.Center));
        if (seen is { Width: >= LeastSize, Height: >= LeastSize } && !IsCovered(node, new(seen.MidX, seen.MidY)))
            found.Add((node, new(seen.MidX, seen.MidY)));

        if (node is not Container container)
            return;

        if (container.Mask is not null)
            clip = seen;
        foreach (var child in container.Children)
            Collect(child, clip, alpha, found);
    }

    /// <summary>An opaque node hides what was drawn before it, unless it is only a part of that: a button's face, or a badge on a picture.</summary>
    private static bool Covers(Node opaque, SKRect seen, Node below, Vector2 point)
    {
        if (!seen.Contains(point.X, point.Y) || !opaque.IsOpaqueAt(point) || opaque.IsInside(below))
            return false;

        return seen.Width * seen.Height >= below.CanvasRect.Width * below.CanvasRect.Height / 2;
    }

    /// <summary>A popup or a cover over the whole screen hides what is below it.</summary>
    private bool IsCovered(Node node, Vector2 point)
    {
        var top = stage.Input.TargetAt(point);
        return top is not null && PlaceInLayers(top).CompareTo(PlaceInLayers(node)) > 0;
    }

    private (int Layer, int Screen) PlaceInLayers(Node node)
    {
        // Root, layer, screen: a scene, a popup, a cover.
        while (node.Parent?.Parent is { } layer && layer != stage.Root)
            node = node.Parent;

        return node.Parent is { } parent && parent != stage.Root
            ? (stage.Root.IndexOf(parent), parent.IndexOf(node))
            : (stage.Root.IndexOf(node), -1);
    }

    private enum Tap
    {
        Reacts,

        /// <summary>The target exists but is not interactable yet.</summary>
        Waits,
        NoTarget,
    }
}

/// <summary>Something on the screen and where to tap it.</summary>
internal sealed record SeenText(string Text, Node Node, Vector2 Center);
