namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    /// <summary>The address of the person's object.</summary>
    public string GetCurrentLoveGamePerson(string name) => LoveGamePerson(name)?.PersonTemplate ?? "";

    public List<StageBalance> GetStageBalanceLoveGame(string name) => LoveGamePerson(name)?.StageBalances ?? [];

    /// <summary>Hours the game with this person lasts.</summary>
    public double LongTimeLoveGame(string name) => LoveGamePerson(name)?.LongTime ?? new LoveGamePersonSettings().LongTime;

    /// <summary>The next character in the cycle, wrapping around after the last. An unknown name is returned unchanged.</summary>
    public string GetNextPerson(string current)
    {
        var persons = LoveGameData.Persons;
        if (persons.Count == 0)
            return current;

        if (string.IsNullOrEmpty(current))
            return persons[0].ToString();

        var place = persons.FindLastIndex(person => person.ToString() == current);
        return place < 0 ? current : persons[(place + 1) % persons.Count].ToString();
    }

    /// <summary>The first person for an empty name, and for one that has left the content since it was saved.</summary>
    private LoveGamePersonSettings? LoveGamePerson(string name)
    {
        var person = LoveGameData.Persons.Find(person => person.ToString() == name);
        if (person is null && !string.IsNullOrEmpty(name))
            Log.Warning($"The love game has no person \"{name}\".");

        return person ?? LoveGameData.Persons.FirstOrDefault();
    }
}
