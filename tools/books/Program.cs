/*
 * Checks the books in content/books, or stamps them first and then checks them. The first argument
 * is the command and the rest are books; without names, all known books are taken. An unknown name
 * or command returns 1 before any file is written. After stamping, control runs on into Check,
 * whose answer sets the exit code.
 */
using Kestrune.Compiler;

// The authors' command: ./books, ./books check [names], ./books stamp [names]
var root = FindRoot();
var folder = Path.Combine(root, "content", "books");
var command = args.FirstOrDefault("check");
var known = BookSource.Names(folder);
// Accepts paths as well as names: content/books/rome.fr.txt becomes rome, cut at the first dot,
// and repeated names count once.
var names = args.Length > 1 ? args.Skip(1).Select(word => Path.GetFileName(word).Split('.')[0]).Distinct().ToList() : known;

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
        ./books [check names]   says what is wrong
        ./books stamp [names]   gives ids to new lines, adds new lines to the translations, then checks
        """);
    return 1;
}

return Check() ? 0 : 1;

bool Check()
{
    var vocabulary = BookVocabulary.Load(Path.Combine(root, "art", "vocabulary.json"));
    var compiler = new BookCompiler(vocabulary);
    // Loads all known books even when few are named, because the languages expected below come
    // from all of them.
    var sources = known.ToDictionary(static name => name, name => BookSource.Load(folder, name));
    var mistakes = names.SelectMany(name => compiler.Compile(sources[name]).Mistakes).ToList();

    // The game would show an untranslated book in English, so every book is in all languages that any book is in.
    var languages = sources.Values.SelectMany(static source => source.Translations.Keys).Distinct().ToList();
    // If one book has fr and de and a named one has only fr, the named one gets a warning for its
    // missing de file.
    mistakes.AddRange(
        from name in names
        from language in languages.Except(sources[name].Translations.Keys)
        select new BookMistake(Path.Combine(folder, $"{name}.{language}.txt"), 1, $"there is no such file; make an empty one and run ./books stamp {name}", IsWarning: true));
    foreach (var mistake in mistakes)
        Console.WriteLine(mistake with { File = Path.GetRelativePath(root, mistake.File) });

    // The game can play a book that has only warnings, but ./test fails on them too.
    Console.WriteLine(mistakes.Count > 0 ? $"Mistakes and warnings: {mistakes.Count}" : "No mistakes");
    return mistakes.Count == 0;
}

void Stamp(string name)
{
    var source = BookSource.Load(folder, name);
    var (text, added) = BookStamp.Ids(source, new Random());
    if (added > 0)
        File.WriteAllText(source.File, text);
    Console.WriteLine($"{name}: {added} new ids");

    // Loaded again so that the translations are compared with the ids just written to the file,
    // not with the text from before.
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
    // Climbs from the program's own folder, not the current one, so the command works from
    // anywhere.
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
    {
        if (File.Exists(Path.Combine(folder.FullName, "Kestrune.slnx")))
            return folder.FullName;
    }

    throw new DirectoryNotFoundException("The folder of the game was not found.");
}
