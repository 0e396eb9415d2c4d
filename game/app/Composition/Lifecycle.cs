namespace Kestrune;

/// <summary>Called once by the container when everything it builds exists: the place to subscribe.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Called when the container (the run's or a scene's) is dropped: the place to unsubscribe.</summary>
public interface ILateDisposable
{
    void LateDispose();
}

/// <summary>Called once a frame.</summary>
public interface ITickable
{
    void Tick();
}

/// <summary>Called once a frame when everything has moved and before it is laid out: for what follows something else.</summary>
public interface ILateTickable
{
    void LateTick();
}
