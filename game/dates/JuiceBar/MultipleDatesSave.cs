namespace Kestrune.Data;

/// <summary>How far the player has come in one three-person date book.</summary>
public sealed class MultipleDatesSave
{
    public string BookId = "";
    public List<string> ChosenPersonsId = [];
    public List<DateBoxData> DatesData = [];

    /// <summary>The unfinished box with the lowest level requirement; null when every date was played.</summary>
    public DateBoxData? GetActiveDate => DatesData.Where(box => !box.IsFinished).MinBy(box => box.LevelReq);
}
