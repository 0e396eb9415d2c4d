namespace Kestrune.Engine;

public abstract partial class Node
{
    /// <summary>Aspect-dependent properties, applied when the node starts and whenever the window is resized.</summary>
    public IReadOnlyList<AspectDependentElement> ByAspect { get; init; } = [];

    private void FollowScreen(Stage stage)
    {
        stage.ResizeEvent += Update;
        Lifetime.OnEnd(() => stage.ResizeEvent -= Update);
        Update();

        void Update()
        {
            foreach (var element in ByAspect)
                Guard(() => element.Update(this, stage.Size.Y / stage.Size.X));
        }
    }
}
