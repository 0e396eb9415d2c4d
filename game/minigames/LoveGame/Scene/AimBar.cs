namespace Kestrune.Views;

/// <summary>The bar on which the pointer runs from 0 to 1 and back, with the goal band in its middle.</summary>
public sealed class AimBar : Container
{
    public const float Middle = 0.5f;

    private const float KnobSize = 50;
    private const double BandSeconds = 0.5;

    private readonly Box _track;
    private readonly Box _band;
    private readonly Container _knob;
    private readonly Picture _handleImage;
    private Tween? _firstRun;
    private Tween? _motion;
    private float _speed = 1;
    private float _timeScale = 1;

    public AimBar()
    {
        Width = Length.Fill;
        Height = KnobSize;
        TakesTaps = false;
        Children =
        [
            _track = new Box
            {
                Width = Length.Fill, Height = 40, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Floating, CacheAsPicture = true,
                Children =
                [
                    new Box { Width = Length.Fill, Height = Length.Fill, Margin = new(6), Color = Colors.RoseTint, Corners = Corners.Round },

                    // Nearly square ends: every part of the band that counts is visible.
                    _band = new Box
                    {
                        Height = 28, Anchor = Anchor.Center, Gradient = Gradients.RoseButton, Corners = 6,
                        Children = [new Icon(Icons.Heart) { Width = 20, Height = 20, Color = SKColors.White, Anchor = Anchor.Center }],
                    },
                ],
            },
            _knob = new Container
            {
                Width = KnobSize, Height = KnobSize, CacheAsPicture = true,
                Children =
                [
                    // The needle shows the exact point that is judged.
                    new Box { Width = 4, Height = KnobSize + 14, Anchor = Anchor.Center, Color = Colors.Gold, Corners = Corners.Round },
                    new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Paper, Corners = Corners.Round, Border = new(Colors.Gold, 3), Shadow = Shadows.Small },
                    _handleImage = new Picture { SpriteId = "bow", Width = 32, Height = 32, Anchor = Anchor.Center },
                ],
            },
        ];
    }

    /// <summary>From 0 at the left end to 1 at the right.</summary>
    public float Pointer
    {
        get;
        set
        {
            field = value;
            _knob.Position = new(value * Travel, 0);
        }
    } = Middle;

    /// <summary>The margin that the goal band keeps from each end.</summary>
    public float GoalArea
    {
        get;
        private set
        {
            field = value;
            _band.Width = Math.Max(0, 1 - (2 * value)) * Travel;
        }
    }

    /// <summary>Both edges count. The upper one is rounded like the pointer, so that 0.7 is inside a margin of 0.3.</summary>
    public bool IsOnGoal => Pointer >= GoalArea && Pointer <= (float)(1 - (decimal)GoalArea);

    /// <summary>On the canvas.</summary>
    public Vector2 KnobPosition => _knob.ToCanvas(_knob.Size / 2);

    private float Travel => Math.Max(0, Size.X - KnobSize);

    /// <param name="speed">The seconds of one run from end to end.</param>
    public void Init(float goalArea, float speed)
    {
        _firstRun?.Stop();
        _motion?.Stop();
        (_motion, _speed, GoalArea, Pointer) = (null, speed, goalArea, Middle);
    }

    /// <summary>Speeds a running motion up by the ratio of the new speed value to the old one, and moves the band.</summary>
    public Tween ChangeStage(float goalArea, float speed)
    {
        if (_motion is not null)
        {
            _timeScale *= speed / _speed;
            _motion.Speed = _motion.Speed == 0 ? 0 : _timeScale;
        }

        _speed = speed;
        return this.ValueTo(() => GoalArea, goalArea, value => GoalArea = value, BandSeconds);
    }

    /// <summary>Runs to the right end first, then back and forth without end.</summary>
    public void StartPointer()
    {
        _firstRun?.Stop();
        _motion?.Stop();
        (_motion, _timeScale) = (null, 1);
        _firstRun = RunTo(1, _speed / 2).Then(() => _motion = RunTo(0, _speed).Repeat(thereAndBack: true));
    }

    public void PausePointer()
    {
        _firstRun?.Stop();
        _motion?.Speed = 0;
    }

    public void ResumePointer()
    {
        if (_motion is null)
            StartPointer();
        else
            _motion.Speed = _timeScale;
    }

    /// <summary>The knob keeps its own opacity and is tinted instead.</summary>
    public Tween Dim(float alpha, SKColor knob, double seconds) => this.Sequence()
        .Then(_track.FadeTo(alpha, seconds))
        .With(this.ColorTo(() => _handleImage.Tint, knob, tint => _handleImage.Tint = tint, seconds))
        .Play();

    protected override void OnResize() => (Pointer, GoalArea) = (Pointer, GoalArea);

    private Tween RunTo(float end, float seconds) => this.ValueTo(() => Pointer, end, value => Pointer = value, seconds).Ease(Easing.InOutQuad);
}
