using Kestrune.Gallery;

var options = Options.Parse(args);
var pages = PageFinder.Find();

if (options.Pages.Count == 0 && options.Picture is null)
{
    Console.WriteLine("dotnet run --project tools/Gallery -- PAGE [--picture FILE.png] [--seconds 1] [--size 750x1334] [--press X,Y]");
    Console.WriteLine("Several pages, or 'all', make a picture each: FILE-page.png. The pages:");
    Console.WriteLine(string.Join(Environment.NewLine, pages.Keys.Order().Select(name => "  " + name)));
    return 0;
}

var names = options.Pages is ["all"] ? [.. pages.Keys.Order()] : options.Pages;
foreach (var name in names)
{
    if (!pages.TryGetValue(name, out var build))
    {
        Console.Error.WriteLine($"There is no page '{name}'. Without arguments you see them all.");
        return 1;
    }

    var file = options.Picture ?? $"gallery-{name}.png";
    if (names.Count > 1)
        file = Path.Combine(Path.GetDirectoryName(file) ?? "", $"{Path.GetFileNameWithoutExtension(file)}-{name}.png");
    Photographer.Take(build, options, file);
    Console.WriteLine(file);
}

return 0;
