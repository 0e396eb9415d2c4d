namespace Kestrune.Views;

/// <summary>
/// The record of one experience gain: ProgressManager fills it, and views animate from the state before to the state after.
/// An optional badge shows the points on a screen and is the source of the flying stars.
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

    /// <summary>The source of the flying stars. Null for a gain without a badge.</summary>
    public Node? XpImage { get; init; } = badge;

    /// <summary>The y of the header's player panel for this gain, for a screen whose content lies at the panel's usual place.</summary>
    public float? PanelTop { get; init; }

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

    /// <summary>Leaves only the star.</summary>
    public void HideText() => badge?.Text = RichText.Sprite("Exp");

    public void HideExp() => badge?.Active = false;
}
