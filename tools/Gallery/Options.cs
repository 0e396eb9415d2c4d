/*
 * Turns the gallery's command line into one object that the rest of the tool reads. Parse goes
 * through the arguments once from left to right; a switch takes the argument after it as its
 * value, and anything unknown is kept as a page name. The setters are private, so the switches
 * change only here.
 */
using System.Globalization;

namespace Kestrune.Gallery;

internal sealed record Options
{
    /// <summary>
    /// The values shown for seconds and size repeat the defaults below, so change them together.
    /// The text ends with a colon for the page names to follow.
    /// </summary>
    public const string Usage = """
        dotnet run --project tools/Gallery                               a window with all pages
        dotnet run --project tools/Gallery -- PAGE --picture FILE.png    a picture, without a window
            [--seconds 1] [--size 750x1334] [--press X,Y] [--language German] [--with league,cards]
        Several pages, or 'all', make a picture each: FILE-page.png. The pages:
        """;

    public List<string> Pages { get; } = [];

    public bool Help { get; private set; }

    public string? Picture { get; private set; }

    /// <summary>Seconds of game time before the screenshot, so that entrance animations can finish.</summary>
    public double Seconds { get; private set; } = 1;

    public int Width { get; private set; } = 750;

    public int Height { get; private set; } = 1334;

    public string Language { get; private set; } = "English";

    public IReadOnlyList<string> With { get; private set; } = [];

    /// <summary>The point that is held pressed, in canvas units.</summary>
    public Vector2? Press { get; private set; }

    /// <summary>
    /// A repeated switch overrides the earlier one, while page names add up. Malformed numbers
    /// throw, as does a switch without its value at the end.
    /// </summary>
    public static Options Parse(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--help":
                    options.Help = true;
                    break;
                case "--picture":
                    options.Picture = args[++i];
                    break;
                case "--seconds":
                    // The invariant culture reads "0.5" the same way on a computer whose language
                    // writes decimals with a comma.
                    options.Seconds = double.Parse(args[++i], CultureInfo.InvariantCulture);
                    break;
                case "--size":
                    var size = args[++i].Split('x');
                    (options.Width, options.Height) = (int.Parse(size[0], CultureInfo.InvariantCulture), int.Parse(size[1], CultureInfo.InvariantCulture));
                    break;
                case "--language":
                    options.Language = args[++i];
                    break;
                case "--with":
                    options.With = CommandLine.SplitSwitches(args[++i]);
                    break;
                case "--press":
                    // The comma separates X from Y, so fractions need a point: "10.5,20" gives
                    // 10.5 and 20.
                    var point = args[++i].Split(',');
                    options.Press = new(float.Parse(point[0], CultureInfo.InvariantCulture), float.Parse(point[1], CultureInfo.InvariantCulture));
                    break;
                default:
                    options.Pages.Add(args[i]);
                    break;
            }
        }

        return options;
    }
}
