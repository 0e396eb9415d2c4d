namespace Kestrune.Manager;

/// <summary>Enables a trophy that can only be won with an optional feature. The trophy table ships it disabled; the feature binds a subclass.</summary>
public abstract class SwitchedTrophy(TrophyList trophyList, Trophy trophy) : IInitializable
{
    public void Initialize() => trophyList.Trophies.Find(data => data.Id == $"{trophy}")?.Enabled = true;
}
