namespace Kestrune;

/// <summary>Builds and disposes scenes. When a load completes, the scene's controllers are initialised.</summary>
public interface ISceneLoader
{
    /// <summary>The top scene; Other for the boot scene.</summary>
    GameScenes Top { get; }

    bool IsLoaded(GameScenes scene);

    /// <summary>Replaces all loaded scenes.</summary>
    Task LoadSingle(GameScenes scene);

    /// <summary>Loads a scene on top of the others.</summary>
    Task LoadAdditive(GameScenes scene);

    Task Unload(GameScenes scene);

    /// <summary>Leaves an empty stage. Cover it until the next scene is loaded.</summary>
    void UnloadAll();

    /// <summary>The next change of scene fades from the screen as it looks now.</summary>
    void KeepPicture();
}
