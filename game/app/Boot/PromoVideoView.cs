namespace Kestrune.Views;

/// <summary>Plays a film over the whole screen, once.</summary>
public sealed class PromoVideoView : Container
{
    private const double CrossFade = 0.4;

    private readonly Container _pictures;
    private readonly WhiteButton _skipButton;

    /// <summary>The player has seen enough, or all of it.</summary>
    public event Action? EndEvent;

    public PromoVideoView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
        Active = false;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Night },
            _pictures = new Container { Width = Length.Fill, Height = Length.Fill },
            _skipButton = new WhiteButton
            {
                Name = "Skip", Text = Localization.Get("loc_video_skip"), ButtonSize = ButtonSize.Small, Anchor = Anchor.TopRight, Margin = new(0, 16, 16, 0),
            },
        ];
        _skipButton.ClickEvent += End;
    }

    public void Play(VideoClip clip)
    {
        Active = true;
        var sequence = this.Sequence();
        foreach (var sprite in clip.Pictures)
        {
            var picture = new Image { Sprite = sprite, Fit = Fit.Cover, Width = Length.Fill, Height = Length.Fill, Alpha = 0 };
            _pictures.Add(picture);
            sequence.Then(picture.FadeTo(1, CrossFade)).Wait(Math.Max(0, clip.SecondsPerPicture - CrossFade));
        }

        sequence.Do(End).Play();
    }

    private void End()
    {
        _skipButton.Enabled = false;
        var end = EndEvent;
        EndEvent = null;
        end?.Invoke();
    }
}
