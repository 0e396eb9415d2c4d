namespace Kestrune.Views;

/// <summary>The invitation to a date. The story waits for this button, so it is lit and beats like a heart.</summary>
internal sealed class ChatDateButton : ChatToolButton
{
    private const double BeatSeconds = 0.7;

    private readonly Box _halo;

    public ChatDateButton()
        : base("date")
    {
        Name = "Date";
        IsDefault = true;
        Add(_halo = new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Gold.WithAlpha(0x59), Corners = Corners.Round }, at: 0);
        Add(new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.GoldTint, Border = new(Colors.Gold, 2), Corners = Corners.Round }, at: 2);
    }

    protected override void OnStart() => _halo.ScaleTo(1.3f, BeatSeconds).Ease(Easing.InOutSine).Repeat(thereAndBack: true);

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        SetHighlight(active);
        if (active)
            Caption = Localization.Get("loc_date_button");
    }
}
