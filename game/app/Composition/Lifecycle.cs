namespace Kestrune;

/// <summary>Called once after all members of the scope are constructed. Subscribe to events here.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Called when the project's or scene's scope is disposed. Unsubscribe here.</summary>
public interface ILateDisposable
{
    void LateDispose();
}

/// <summary>Called once a frame.</summary>
public interface ITickable
{
    void Tick();
}

/// <summary>Called once per frame after the tweens and before layout, for things that follow an animated node.</summary>
public interface ILateTickable
{
    void LateTick();
}
