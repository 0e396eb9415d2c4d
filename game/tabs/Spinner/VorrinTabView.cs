namespace Kestrune.Views.Tabs;

/// <summary>The spinner that finds new people.</summary>
public sealed class VorrinTabView : BaseTabView
{
    public VorrinTabView()
    {
        Children = [new PageBackground()];
    }
}
