namespace Kestrune;

/// <summary>Makes scenes and takes them down. When a load ends, the scene's controllers have been initialised.</summary>
public interface ISceneLoader
{
    bool IsLoaded(GameScenes scene);

    /// <summary>In place of all scenes that live.</summary>
    Task LoadSingle(GameScenes scene);

    /// <summary>On top of them.</summary>
    Task LoadAdditive(GameScenes scene);

    Task Unload(GameScenes scene);
}
