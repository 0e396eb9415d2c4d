namespace Kestrune.Controllers;

/// <summary>A scene's main controller. It puts itself on the scene stack when its scene starts.</summary>
public interface ISceneController
{
    GameScenes SceneType { get; }

    /// <summary>The back key, when no popup took it.</summary>
    void OnBackPressed();
}
