namespace Kestrune.Views;

/// <summary>Says that something outside is being waited for. Taps go through it: whoever gets tired of waiting can go on.</summary>
internal sealed class WaitingView : Container
{
    public WaitingView()
    {
        Name = nameof(WaitingView);
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Active = false;
    }
}
