namespace Kestrune.Views;

/// <summary>
/// The record of one gain of experience: the progress fills it, the views animate from the state before to the state after.
/// With a badge it is also what shows the points on a screen, and where the stars fly from.
/// </summary>
public class XpView(ExperienceChip? badge = null)
{
    public ExperienceSource ExperienceSource;
    public int Experience;
    public int CurrentLevel;

    /// <summary>The share of the level, 0 to 1.</summary>
    public float CurrentProgress;
    public int NextLevel;
    public float NextProgress;
    public int CurrentExpTotal;
    public int NextExpTotal;

    /// <summary>None for a gain that no screen shows.</summary>
    public Node? XpImage { get; init; } = badge;

    public void Init(int experience, ExperienceSource source)
    {
        ExperienceSource = source;
        Init(experience);
    }

    public void Init(int experience)
    {
        Experience = experience;
        ShowExp();
    }

    public void ShowExp()
    {
        badge?.Text = $"{RichText.Sprite("Exp")} +{Experience}";
        badge?.Active = true;
    }

    /// <summary>Only the star is left.</summary>
    public void HideText() => badge?.Text = RichText.Sprite("Exp");

    public void HideExp() => badge?.Active = false;
}
