using Kestrune.Compiler;

// The authors' command: ./books, ./books check [names], ./books stamp [names]
var root = FindRoot();
var folder = Path.Combine(root, "content", "books");
var words = args.Where(arg => !arg.StartsWith('-')).ToList();
var command = words.FirstOrDefault("check");
var known = BookSource.Names(folder);
var names = words.Count > 1 ? words.Skip(1).Select(word => Path.GetFileName(word).Split('.')[0]).Distinct().ToList() : known;

foreach (var name in names.Except(known))
{
    Console.Error.WriteLine($"There is no content/books/{name}.txt");
    return 1;
}

if (command == "stamp")
    names.ForEach(Stamp);
else if (command != "check")
{
    Console.Error.WriteLine("""
        ./books [check names]   says what is wrong; --release counts gaps in translations as mistakes
        ./books stamp [names]   gives ids to new lines, adds new lines to the translations, then checks
        """);
    return 1;
}

return Check() ? 0 : 1;

bool Check()
{
    var vocabulary = BookVocabulary.Load(Path.Combine(root, "art", "vocabulary.json"));
    var compiler = new BookCompiler(vocabulary, release: args.Contains("--release"));
    var mistakes = names.SelectMany(name => compiler.Compile(BookSource.Load(folder, name)).Mistakes).ToList();
    foreach (var mistake in mistakes)
        Console.WriteLine(mistake with { File = Path.GetRelativePath(root, mistake.File) });

    var count = mistakes.Count(mistake => !mistake.IsWarning);
    Console.WriteLine(count > 0 ? $"{count} mistakes, {mistakes.Count - count} warnings" : $"No mistakes, {mistakes.Count} warnings");
    return count == 0;
}

void Stamp(string name)
{
    var source = BookSource.Load(folder, name);
    var (text, added) = BookStamp.Ids(source, new Random());
    if (added > 0)
        File.WriteAllText(source.File, text);
    Console.WriteLine($"{name}: {added} new ids");

    source = BookSource.Load(folder, name);
    foreach (var (language, file) in source.Translations)
    {
        (text, added) = BookStamp.Translation(source, language);
        if (added > 0)
            File.WriteAllText(file.File, text);
        Console.WriteLine($"{name}.{language}: {added} new lines to translate");
    }
}

static string FindRoot()
{
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
    {
        if (File.Exists(Path.Combine(folder.FullName, "Kestrune.slnx")))
            return folder.FullName;
    }

    throw new DirectoryNotFoundException("The folder of the game was not found.");
}
