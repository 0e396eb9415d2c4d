namespace Kestrune.Views;

/// <summary>A reward or a balance: a picture above a count.</summary>
public abstract class RewardItem : Column
{
    private const string Factor = "x";

    private bool _isFactor;

    /// <param name="picture">The source of the flight to the balance.</param>
    protected RewardItem(Node picture)
    {
        Align = Align.Center;
        Spacing = 4;
        Picture = picture;
        Children = [picture, CountText = new Label { Style = TextStyle.Small with { Weight = 800 }, MaxLines = 1 }];
    }

    public Node Picture { get; }

    public Label CountText { get; }

    public void SetActiveCount(bool active) => CountText.Active = active;

    /// <summary>Counts from the number that it shows.</summary>
    public Tween UpdateScoreCount(int newScore) =>
        CountText.CountTo(ShownCount, newScore, Motion.Count, (_isFactor ? Factor : "") + "{0}");

    private protected int ShownCount => int.TryParse(CountText.Text.AsSpan(_isFactor ? Factor.Length : 0), out var shown) ? shown : 0;

    private protected void ShowCount(int count, bool isFactor)
    {
        _isFactor = isFactor;
        CountText.Text = isFactor ? $"{Factor}{count}" : $"{count}";
    }
}
