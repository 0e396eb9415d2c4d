/*
 * Covers the screen with a clip that Play supplies, and picks the picture for each frame by
 * elapsed time. Reaching the clip's length and tapping the skip button both lead to Stop, which
 * raises EndEvent. The view stays visible after that until HideVideo has faded it out.
 */
namespace Kestrune.Views;

/// <summary>Plays a full-screen video once.</summary>
public sealed class PromoVideoView : Container
{
    private readonly Image _image;
    private readonly WhiteButton _skipButton;
    private VideoClip? _clip;
    private TimeSpan _time;

    /// <summary>Raised when the video ends or is skipped.</summary>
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
            _image = new Image { Fit = Fit.Cover, Width = Length.Fill, Height = Length.Fill },
            _skipButton = new WhiteButton
            {
                Name = "Skip", Text = Localization.Get("loc_video_skip"), ButtonSize = ButtonSize.Small, Anchor = Anchor.TopRight, Margin = new(0, 16, 16, 0),
            },
        ];
        _skipButton.ClickEvent += SkipVideoTap;
    }

    /// <summary>Takes ownership of the clip and disposes it with the view.</summary>
    public void Play(VideoClip clip)
    {
        // Set before the view becomes active, because OnUpdate reads the clip without a null
        // check.
        _clip = clip;
        Lifetime.OnEnd(clip.Dispose);
        Active = true;
    }

    public Tween HideVideo() => this.FadeTo(0, seconds: 1).Then(() => Active = false);

    protected override void OnUpdate(float seconds)
    {
        _time += TimeSpan.FromSeconds(seconds);
        // Chosen by time, not by counting frames, so a slow frame skips pictures instead of
        // slowing the video.
        _image.Sprite = _clip!.FrameAt(_time);
        if (_time >= _clip.Length)
            VideoPlayerOnloopPointReached();
    }

    private void SkipVideoTap() => Stop();

    private void VideoPlayerOnloopPointReached() => Stop();

    private void Stop()
    {
        // Ends the updates and disables the button, so that EndEvent is not raised again during
        // the fade.
        Updating = false;
        _skipButton.Enabled = false;
        EndEvent?.Invoke();
    }
}
