/*
 * Covers the screen with a background and a beating heart; it starts inactive and transparent, so
 * showing it takes both Active and Alpha.
 */
namespace Kestrune.Views;

/// <summary>A full-screen cover for transitions.</summary>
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
