namespace Kestrune.Views;

/// <summary>One question with its header and its Continue button. Each page has buttons of its own, so that quick taps on one do not answer the next unread.</summary>
internal sealed class QuestionPage : Column
{
    private readonly RoseButton _continueButton = new()
    {
        Name = "Continue", Text = Localization.Get("loc_continue"), Width = Length.Fill, Margin = new(8, 16, 8, 24), ReadingSeconds = 1, NeedsRest = true,
    };

    /// <param name="answers">Fills the room between the question and the button.</param>
    public QuestionPage(StepHeader header, Node answers)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Padding = new(Sizes.PageMargin, 0);
        Active = false;
        Header = header;
        Children = [header, new Container { Width = Length.Fill, Height = Length.Fill, Children = [answers] }, _continueButton];
    }

    public event Action? ContinueEvent
    {
        add => _continueButton.ClickEvent += value;
        remove => _continueButton.ClickEvent -= value;
    }

    public StepHeader Header { get; }

    /// <summary>Enter skips a question that cannot be continued.</summary>
    public bool CanContinue
    {
        set
        {
            _continueButton.Enabled = value;
            Header.IsSkipDefault = !value;
        }
    }
}
