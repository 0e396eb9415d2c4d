namespace Kestrune.Views;

/// <summary>Hides the whole screen while something changes below.</summary>
internal sealed class FadeView : Container
{
    public FadeView()
    {
        Name = nameof(FadeView);
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
        Alpha = 0;
        Children = [new PageBackground(), new BeatingHeart { Width = 72, Height = 72, Anchor = Anchor.Center }];
    }
}
