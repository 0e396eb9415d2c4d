namespace Kestrune.Views;

/// <summary>The chip with the holiday points that a purchase earns. Hidden while no event pays any.</summary>
public sealed class EventPointsView : Container
{
    private readonly ExperienceChip _chip = new();

    public EventPointsView()
    {
        Active = false;
        TakesTaps = false;
        Children = [_chip];
    }

    public void Show(int? points)
    {
        Active = points is not null;
        _chip.Text = ExperienceChip.TextOf(0, points);
    }
}
