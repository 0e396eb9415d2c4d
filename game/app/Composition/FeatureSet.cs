namespace Kestrune;

/// <summary>The features of one run: all shipped ones, then those that were switched on, which can therefore replace their bindings.</summary>
public sealed class FeatureSet
{
    private readonly IReadOnlyList<Feature> _features;

    private FeatureSet(IReadOnlyList<Feature> features)
    {
        _features = features;
    }

    /// <summary>Every feature in the game's assembly, ordered by class name.</summary>
    public static IReadOnlyList<Feature> Known { get; } =
    [
        .. typeof(Feature).Assembly.GetTypes()
            .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(Feature)))
            .OrderBy(static type => type.Name, StringComparer.Ordinal)
            .Select(static type => (Feature)Activator.CreateInstance(type)!),
    ];

    public static FeatureSet Shipped { get; } = With([]);

    /// <param name="known">The features to choose from; <see cref="Known"/> when null.</param>
    /// <exception cref="UsageException">No feature has one of these switches. The message lists the known ones.</exception>
    public static FeatureSet With(IReadOnlyList<string> switches, IReadOnlyList<Feature>? known = null)
    {
        known ??= Known;
        var words = known.Select(static feature => feature.Switch).OfType<string>().Distinct().Order(StringComparer.Ordinal).ToList();
        if (switches.Except(words).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no switch '{unknown}'. Known switches: {(words.Count > 0 ? string.Join(", ", words) : "none")}.");

        return new([.. known.Where(static feature => feature.Switch is null), .. known.Where(feature => feature.Switch is { } word && switches.Contains(word))]);
    }

    public void InstallProject(Bindings bindings)
    {
        foreach (var feature in _features)
            feature.Project(bindings);
    }

    public void InstallScene(GameScenes scene, Bindings bindings, Book? book = null)
    {
        foreach (var feature in _features)
        {
            Action<Bindings>? install = scene switch
            {
                GameScenes.Menu => feature.MainScene,
                GameScenes.Chat => chat => feature.ChatScene(chat, book),
                GameScenes.AR => feature.ARScene,
                GameScenes.LoveGame => feature.LoveGameScene,
                _ => null,
            };
            install?.Invoke(bindings);
        }
    }
}
