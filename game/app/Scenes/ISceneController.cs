namespace Kestrune.Controllers;

/// <summary>A scene's main controller. It puts itself on the scene stack when its scene starts.</summary>
public interface ISceneController
{
    GameScenes SceneType { get; }

    /// <summary>A page inside the scene that the back key leaves first; null if none is open.</summary>
    object? InnerPage => null;

    /// <summary>The back key, when no popup took it.</summary>
    void OnBackPressed();
}
