namespace Kestrune;

/// <summary>Makes scenes and takes them down. When a load ends, the scene's controllers have been initialised.</summary>
public interface ISceneLoader
{
    /// <summary>The one on top; Other for the boot scene.</summary>
    GameScenes Top { get; }

    bool IsLoaded(GameScenes scene);

    /// <summary>In place of all scenes that live.</summary>
    Task LoadSingle(GameScenes scene);

    /// <summary>On top of them.</summary>
    Task LoadAdditive(GameScenes scene);

    Task Unload(GameScenes scene);
}
