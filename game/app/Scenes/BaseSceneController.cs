/*
 * Gives scene controllers do-nothing defaults, so a subclass overrides only what it needs.
 */
namespace Kestrune.Controllers;

public abstract class BaseSceneController : ISceneController, IInitializable, ILateDisposable
{
    public virtual GameScenes SceneType => GameScenes.Other;

    /// <summary>
    /// When null, GameSceneManager uses the controller itself as the back target.
    /// </summary>
    public virtual object? InnerPage => null;

    public virtual void Initialize()
    {
    }

    public virtual void OnBackPressed()
    {
    }

    public virtual void LateDispose()
    {
    }
}
