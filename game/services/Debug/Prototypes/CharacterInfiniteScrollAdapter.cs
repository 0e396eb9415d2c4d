namespace Kestrune.DebugTools;

/// <summary>A looping strip of faces on a few recycled views. A face that enters while the strip runs fast is blurred.</summary>
internal sealed class CharacterInfiniteScrollAdapter : Container
{
    public const int MIN_ITEMS = 4;

    private const int Holders = 5;
    private const float Step = 100;
    private const float FaceSize = 88;
    private const float FlingSpeed = 5000;
    private const float TopSpeed = 6000;
    private const float BlurSpeed = 2000;
    private const float RestSpeed = 5;
    private const float SpeedUpSeconds = 0.25f;
    private const float SlowDownSeconds = 0.55f;
    private const float LeastWaitSeconds = 2;
    private const float LeastLandingSeconds = 0.2f;

    private readonly MyItemViewsHolder[] _holders;
    private IReadOnlyList<Sprite?> _blurred = [];
    private int _lastBoundIndex;
    private Tween? _scroll;

    /// <summary>Incremented on each start and stop, so that an older spin routine can tell that it is obsolete.</summary>
    private int _run;

    /// <summary>The distance scrolled: item n of the endless row is in the middle at n steps.</summary>
    private float _offset;

    public CharacterInfiniteScrollAdapter()
    {
        Width = Length.Fill;
        Height = FaceSize + 36;
        _holders = [.. Enumerable.Range(0, Holders).Select(static _ => CreateViewsHolder())];
        Children =
        [
            .. _holders.Select(static holder => holder.CharacterImage),
            new Label { Name = "DecelerationRateText", Text = "Inertia", Style = TextStyle.Small.In(Colors.Paper), Anchor = Anchor.BottomLeft, Margin = new(16, 0, 0, 4), Active = false },
            new Slider { Name = "DecelerationRateSlider", Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(80, 0, 16, 0), Max = 0.9f },
        ];
    }

    public List<Sprite?> Data { get; } = [];

    /// <summary>The share of the velocity that is left after a second.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>In units per second; negative is to the left.</summary>
    public float Velocity
    {
        get;
        private set
        {
            field = value;
            Updating = value != 0;
        }
    }

    public int MiddleIndex => Wrap(MiddlePlace, Data.Count);

    private int MiddlePlace => (int)MathF.Round(_offset / Step);

    public void InitScrollData(IReadOnlyList<Sprite?> sprites, IReadOnlyList<Sprite?> blurred)
    {
        _blurred = blurred;
        Data.Clear();
        Data.AddRange(sprites);
        Reset(Data.ElementAtOrDefault(1) is null ? 0 : Step);
    }

    /// <summary>Repeats or drops faces to reach the count.</summary>
    public void ChangeItemsCountWithChecks(int count)
    {
        var indices = Enumerable.Range(0, Math.Max(count, MIN_ITEMS)).Select(index => Wrap(index, Data.Count)).ToList();
        InitScrollData([.. indices.Select(index => Data.ElementAtOrDefault(index))], [.. indices.Select(index => _blurred.ElementAtOrDefault(index))]);
    }

    public void Spin()
    {
        StopSpin();
        UpdateSpeed(FlingSpeed);
    }

    public void UpdateSpeed(float speed) => Velocity = -speed;

    /// <summary>Scrolls forward by one round. The speed and the index have no effect.</summary>
    public void Spin(float speed, float duration, int index) => SmoothScrollTo(MiddleIndex, duration);

    public void StopSpin()
    {
        _run++;
        _scroll?.Stop();
        Velocity = 0;
    }

    /// <summary>Speeds up, slows down, runs until the item half a round away has entered, and glides to a halt on the given one.</summary>
    public async Task SpinRoutine(float duration, int index)
    {
        if (Data.Count == 0 || Stage is not { } stage)
            return;

        StopSpin();
        var run = _run;
        var target = (index + Data.Count - (Data.Count / 2) + 3) % Data.Count;
        DebugLog.Write(target);
        if (!await Ramp(0, TopSpeed, SpeedUpSeconds) || !await Ramp(TopSpeed, BlurSpeed, SlowDownSeconds))
            return;

        var waited = 0f;
        for (; _lastBoundIndex != target; waited += stage.Clock.FrameSeconds)
        {
            // The speed is held constant, because inertia alone could stop the strip before the item appears.
            UpdateSpeed(BlurSpeed);
            if (!await NextFrame())
                return;
        }

        DebugLog.Write($"SmoothScrollTo     {waited}");
        DebugLog.Write($"{target * Step}  {_offset}");
        SmoothScrollTo(index, Math.Max(LeastLandingSeconds, duration - SpeedUpSeconds - SlowDownSeconds - Math.Max(waited, LeastWaitSeconds)));

        async Task<bool> NextFrame() => await stage.Frames.Next(Lifetime.Token) && run == _run;

        async Task<bool> Ramp(float from, float to, float seconds)
        {
            for (var elapsed = 0f; elapsed < seconds; elapsed += stage.Clock.FrameSeconds)
            {
                var share = elapsed / seconds;
                UpdateSpeed(float.Lerp(from, to, share * share * (3 - (2 * share))));
                DebugLog.Write($"Current Speed: {Velocity}");
                if (!await NextFrame())
                    return false;
            }

            return true;
        }
    }

    /// <summary>Lets the other strip's slider, if it has one, set that strip's deceleration rate.</summary>
    public void UpdateDecelerationSpinnerValueForAdapter(CharacterInfiniteScrollAdapter other)
    {
        if (other.Children.FirstOrDefault(static child => child.Name == "DecelerationRateSlider") is not Slider slider)
            return;

        slider.Value = other.DecelerationRate;
        slider.ChangeEvent += rate => other.DecelerationRate = rate;
        Children.FirstOrDefault(static child => child.Name == "DecelerationRateText")?.Active = true;
    }

    protected override void OnUpdate(float seconds)
    {
        ScrollTo(_offset - (Velocity * seconds));
        Velocity = Math.Abs(Velocity) < RestSpeed ? 0 : Velocity * MathF.Pow(DecelerationRate, seconds);
    }

    private static int Wrap(int place, int count) => count == 0 ? 0 : ((place % count) + count) % count;

    private static MyItemViewsHolder CreateViewsHolder() =>
        new(new Image { Width = FaceSize, Height = FaceSize, Anchor = Anchor.Top, Fit = Fit.Cover, Corners = Corners.Round });

    private void UpdateViewsHolder(MyItemViewsHolder holder, int place)
    {
        holder.Place = place;
        _lastBoundIndex = Wrap(place, Data.Count);
        holder.CharacterImage.Sprite = (Velocity < -BlurSpeed ? _blurred : Data).ElementAtOrDefault(_lastBoundIndex);
    }

    private void Reset(float offset)
    {
        StopSpin();
        foreach (var holder in _holders)
            holder.Place = null;
        ScrollTo(offset);
    }

    /// <summary>Always forward: to the item that is in the middle already, it is a whole round.</summary>
    private void SmoothScrollTo(int index, float seconds)
    {
        StopSpin();
        var place = MiddlePlace + 1 + Wrap(index - MiddlePlace - 1, Data.Count);
        _scroll = this.ValueTo(() => _offset, place * Step, ScrollTo, seconds);
    }

    private void ScrollTo(float offset)
    {
        _offset = offset;
        foreach (var place in Enumerable.Range(MiddlePlace - (Holders / 2), Holders))
        {
            var holder = _holders[Wrap(place, Holders)];
            if (holder.Place != place)
                UpdateViewsHolder(holder, place);
            holder.CharacterImage.Position = new((place * Step) - offset, 0);
        }
    }

    private sealed class MyItemViewsHolder(Image characterImage)
    {
        public Image CharacterImage => characterImage;

        /// <summary>The position in the endless row that the view shows.</summary>
        public int? Place { get; set; }
    }
}
