namespace Kestrune.Views.Popups;

/// <summary>A question with two answers, the one that most will give on top.</summary>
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

    /// <summary>For answers that cannot be taken back: a tap that was meant for what stood there before gives none.</summary>
    protected void AnswerOnlyOnceSeen()
    {
        FirstAnswer.Interactable = SecondAnswer.Interactable = false;
        PopupShowAnimationFinished += () => FirstAnswer.Interactable = SecondAnswer.Interactable = true;
    }

    /// <summary>For questions that can be left open.</summary>
    protected RoundButton AddCross()
    {
        var cross = RoundButton.Cross();
        Paper.Add(cross);
        return cross;
    }
}
