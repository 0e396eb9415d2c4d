namespace Kestrune.Engine;

public abstract partial class Node
{
    /// <summary>What follows the shape of the screen: from the node's start on, and again when the window gets another shape.</summary>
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
