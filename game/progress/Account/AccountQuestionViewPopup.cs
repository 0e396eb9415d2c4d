namespace Kestrune.Views.Popups;

/// <summary>A question about the player's story with two answers, the one that most will give on top.</summary>
public abstract class AccountQuestionViewPopup : AnimatedPopupView
{
    protected AccountQuestionViewPopup()
    {
        Children =
        [
            new PopupVeil(),
            Paper = new FacePaper
            {
                Margin = new(0, 0, 0, 24),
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
}
