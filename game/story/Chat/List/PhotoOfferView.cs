namespace Kestrune.Views;

/// <summary>One way to pay for a photo in the chat: a button, and above it the experience and holiday points that it earns.</summary>
internal sealed class PhotoOfferView : Column
{
    private readonly Container _place = new() { Width = Length.Fill };

    public PhotoOfferView()
    {
        var experience = new ExperienceChip();
        XpView = new(experience);
        Active = false;
        Align = Align.Center;
        Spacing = 3;

        // The negative margin lets two chips be wider than the button.
        Children = [new Row { Spacing = 2, Margin = new(-12, 0), Children = [experience, EventView] }, _place];
    }

    public XpView XpView { get; }

    public EventPointsView EventView { get; } = new();

    /// <summary>Null hides the offer.</summary>
    public GameButton? Button
    {
        get;
        set
        {
            field = value;
            value?.Width = Length.Fill;
            _place.Children = value is null ? [] : [value];
            Active = value is not null;
        }
    }
}
