using Kestrune.AR;

namespace Kestrune.Views;

/// <summary>The screen of a room date: the date's texts and answers over the drawn background or the camera's picture, with the camera's tools.</summary>
public sealed partial class DateARView : DateWindow
{
    private const double CoverSeconds = 0.5;
    private const double HideSeconds = 1;

    private readonly Container _cameraPicture = new() { Width = Length.Fill, Height = Length.Fill };
    private readonly Container _stand = new() { Width = Length.Fill, Height = Length.Fill };
    private readonly Box _sceneryCover = Cover();
    private readonly Box _windowCover = Cover();
    private bool _isEnteringIntimateScene;

    public DateARView()
    {
        Active = true;
        Interactable = false;
        Scenery.Children = [_cameraPicture, _stand, _sceneryCover];
        AddTools();
        Add(_windowCover);
    }

    /// <summary>Raised half way through the change to an intimate background, while the screen is black.</summary>
    public event Action? ShowSexSceneEvent;

    /// <summary>Raised before an ordinary background is set.</summary>
    public event Action? SetBackGroundEvent;

    /// <summary>The window has faded out at the end of the date.</summary>
    public event Action? FinishDate;

    public void AddCameraPicture(Node picture) => _cameraPicture.Add(picture);

    public void AddPerson(DateARPerson person) => _stand.Add(person);

    public void ShowDateView()
    {
        HideTextElements();
        Interactable = !_isEnteringIntimateScene;
    }

    public void HideDateWindow() => Fade(_windowCover, 1, HideSeconds).Then(() =>
    {
        Interactable = false;
        FinishDate?.Invoke();
    });

    public void SetBack(Sprite? sprite, DateARBackground background)
    {
        // This fade replaces that of an intimate background, which would have given the taps back.
        EndIntimateEntrance();
        SetBackGroundEvent?.Invoke();
        ShowMissingPicture(sprite is null);
        Background.Show(sprite, background.ImageId, background.Align);
    }

    public void SetBackSex(Sprite? sprite, DateARBackgroundSex background)
    {
        (_isEnteringIntimateScene, Interactable) = (true, false);
        ShowMissingPicture(sprite is null);
        this.Sequence().Then(Fade(_sceneryCover, 1, CoverSeconds)).Then(Fade(_sceneryCover, 0, CoverSeconds)).Play();
        Background.CrossFade(sprite, background.ImageId, background.Align, atMidpoint: () =>
        {
            ShowSexSceneEvent?.Invoke();
            EndIntimateEntrance();
        });
    }

    public void SetActiveBack(bool active)
    {
        // By alpha, so that the background's fades go on behind the camera's picture.
        var alpha = active ? 1 : 0;
        if (Background.Alpha == alpha)
            return;

        Background.Alpha = alpha;
        _sceneryCover.Color = SKColors.Black;
        Fade(_sceneryCover, 0, CoverSeconds);
    }

    public void SetActiveChatView(bool active) => ChatElements.Active = active;

    /// <summary>A line that is hidden during a search must not be tapped away unread.</summary>
    protected override void OnSkipTapEvent()
    {
        if (ChatElements.Active)
            base.OnSkipTapEvent();
    }

    private static Box Cover() => new() { Width = Length.Fill, Height = Length.Fill, Color = SKColors.Black.WithAlpha(0), TakesTaps = false };

    // By colour: group alpha would need an offscreen layer of the whole screen.
    private static Tween Fade(Box cover, float alpha, double seconds) =>
        cover.ColorTo(() => cover.Color, SKColors.Black.Fade(alpha), color => cover.Color = color, seconds);

    private void EndIntimateEntrance()
    {
        Interactable |= _isEnteringIntimateScene;
        _isEnteringIntimateScene = false;
    }
}
