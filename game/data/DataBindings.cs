using Autofac;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The project-scope bindings of the game data.</summary>
internal static class DataBindings
{
    /// <summary>Binds the settings records: balance tables, profiles, languages, links. Each is loaded lazily.</summary>
    public static void Settings(Bindings bindings)
    {
        bindings.Add<ContentTables>(static container => new(container.Resolve<GameEnvironment>()));
        foreach (var type in ContentTables.Types)
            bindings.Add(type, container => container.Resolve<ContentTables>().Read(type));

        // These need more than their own file.
        bindings.Add<ProfilesAsset>(static container =>
        {
            var asset = container.Resolve<ContentTables>().Read<ProfilesAsset>();
            asset.CharactersWithBooks = container.Resolve<AssetBundleManager>().GetCharacters();
            return asset;
        });
        bindings.Add<LeagueData>(static container => container.Resolve<ContentTables>().ReadLeague());
        bindings.Add<AppsflyerDataSo>();
    }

    public static void Project(Bindings bindings)
    {
        bindings.Add<PictureIndex>();
        bindings.Add<ContentServer>();
        bindings.Add<AssetBundleManager>();
        bindings.Add<ResourcesManager>();
        bindings.Add<FirebaseManager>();
        bindings.Add<GameDataManager>();
        bindings.Add<AssetsDownloadPopupController>();
        bindings.Add<RemoteConfigServer>();
    }
}
