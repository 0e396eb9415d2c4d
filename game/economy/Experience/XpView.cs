
namespace Kestrune.Views;

/// <summary>
/// A badge with the experience that something gives, and at the same time the record of the gain itself:
/// the progress fills it, the views animate from the state before to the state after.
/// </summary>
public class XpView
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

    public void Init(int experience)
    {
        Experience = experience;
    }

    public void HideExp()
    {
    }
}
