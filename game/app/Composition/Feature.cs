namespace Kestrune;

/// <summary>
/// The bindings of one feature. Put a subclass into the feature's folder: <see cref="FeatureSet"/> finds it by reflection,
/// so no shared file names it. Features are installed after the installer's own bindings.
/// </summary>
public abstract class Feature
{
    /// <summary>The word that turns it on, as in `./play --with league`. Null for a feature of the shipped game.</summary>
    public virtual string? Switch => null;

    /// <summary>Services and popup controllers that live for the whole run.</summary>
    public virtual void Project(Bindings bindings)
    {
    }

    /// <summary>Pages, badges, start steps and controllers of the menu.</summary>
    public virtual void MainScene(Bindings bindings)
    {
    }

    public virtual void ChatScene(Bindings bindings)
    {
    }

    /// <summary>For bindings that depend on the book that the scene is opened for.</summary>
    public virtual void ChatScene(Bindings bindings, Book? book) => ChatScene(bindings);

    public virtual void ARScene(Bindings bindings)
    {
    }

    public virtual void LoveGameScene(Bindings bindings)
    {
    }
}
