namespace Kestrune.Views.Popups;

/// <summary>A question with two buttons; the likely answer is on top.</summary>
public abstract class QuestionViewPopup : AnimatedPopupView
{
    protected QuestionViewPopup()
    {
        Children =
        [
            new PopupVeil(),
            Paper = new FacePaper
            {
                Actions =
                [
                    FirstAnswer = new RoseButton { Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    SecondAnswer = new WhiteButton { Width = Length.Fill },
                ],
            },
        ];
    }

    protected FacePaper Paper { get; }

    protected RoseButton FirstAnswer { get; }

    protected WhiteButton SecondAnswer { get; }

    /// <summary>For irreversible choices: ignores taps until the popup is fully shown, so that a double tap cannot answer it.</summary>
    protected void AnswerOnlyOnceSeen()
    {
        FirstAnswer.IsDefault = false;
        FirstAnswer.Interactable = SecondAnswer.Interactable = false;
        PopupShowAnimationFinished += () => FirstAnswer.Interactable = SecondAnswer.Interactable = true;
    }

    /// <summary>Adds a close button, for questions that need no answer.</summary>
    protected RoundButton AddCross()
    {
        var cross = RoundButton.Cross();
        Paper.Add(cross);
        return cross;
    }
}
