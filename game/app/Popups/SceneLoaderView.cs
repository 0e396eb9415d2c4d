namespace Kestrune.Views;

/// <summary>Covers everything while a scene is made ready, with a tip to read.</summary>
internal sealed class SceneLoaderView : Container
{
    public SceneLoaderView()
    {
        Name = nameof(SceneLoaderView);
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
    }
}
