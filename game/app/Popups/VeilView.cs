namespace Kestrune.Views;

/// <summary>Dims the screen behind a reward.</summary>
internal sealed class VeilView : Container
{
    public VeilView()
    {
        Name = nameof(VeilView);
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Active = false;
        Alpha = 0;
    }
}
