/*
 * Prints help, opens the browser or takes pictures, depending on the options. The exit code is 1
 * for an unknown page or a logged error, otherwise 0.
 */
using Kestrune.Gallery;

var options = Options.Parse(args);
var pages = PageFinder.Find();
var unknown = options.Pages.Find(name => name != "all" && !pages.ContainsKey(name));

if (options.Help || unknown is not null)
{
    if (unknown is not null)
        Console.Error.WriteLine($"There is no page '{unknown}'.");
    Console.WriteLine(Options.Usage);
    Console.WriteLine(string.Join(Environment.NewLine, pages.Keys.Order().Select(name => "  " + name)));
    return unknown is null ? 0 : 1;
}

if (options.Picture is null)
{
    Browser.Run(pages, options.Pages.FirstOrDefault(), options);
    return 0;
}

var names = options.Pages is [] or ["all"] ? [.. pages.Keys.Order()] : options.Pages;
var failed = false;
foreach (var name in names)
{
    // A single page uses the path as given; with several, "out/a.png" becomes
    // "out/a-TextsPage.png" for a page of that name.
    var file = names.Count == 1 ? options.Picture
        : Path.Combine(Path.GetDirectoryName(options.Picture) ?? "", $"{Path.GetFileNameWithoutExtension(options.Picture)}-{name}.png");
    foreach (var error in Photographer.Take(pages[name], options, file))
    {
        Console.Error.WriteLine($"{name}: {error}");
        failed = true;
    }

    Console.WriteLine(file);
}

return failed ? 1 : 0;
