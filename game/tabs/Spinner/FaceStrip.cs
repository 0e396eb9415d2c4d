namespace Kestrune.Views;

/// <summary>
/// Six faces side by side that run past a pointer, round after round. Whoever stands under the pointer is seen large.
/// The faces never leave: each is put where it comes nearest to the pointer.
/// </summary>
internal sealed class FaceStrip : Container
{
    public const int Places = 6;

    private const float Pitch = 150;
    private const int Laps = 5;

    /// <summary>Where the first face stands under the pointer.</summary>
    private const float PointerX = 110;

    /// <summary>The strip clicks into place: a face that has come this close stands still under the pointer.</summary>
    private const float Notch = 5;

    private const float SmallScale = 0.744f;

    /// <summary>How far it is drawn back before it is let go.</summary>
    private const float WindUpWay = 34;

    private const double StreakedFrom = 0.15;
    private const double StreakedFor = 1.25;

    private readonly VorrinCharView[] _faces = [.. Enumerable.Range(0, Places).Select(static _ => new VorrinCharView { Anchor = Anchor.Center })];

    public FaceStrip()
    {
        Width = Length.Fill;
        Height = FacePictures.Diameter;
        TakesTaps = false;
        Children = _faces;
        Reset(1);
    }

    /// <summary>Moves all faces; one lap is <see cref="Places"/> times the pitch.</summary>
    public float ContentX
    {
        get;
        private set
        {
            field = value;
            PlaceFaces();
        }
    }

    /// <summary>Whose face is under the pointer.</summary>
    public int CurrentIndex { get; private set; }

    public VorrinCharView CurrentFace => _faces[CurrentIndex];

    /// <summary>Of the way from one face to the next, from 0 to 1: what the pointer feels.</summary>
    public float Phase { get; private set; }

    public event Action? MoveEvent;

    /// <summary>Places without a face stay empty.</summary>
    /// <param name="sprites">The new faces first, then those of people who have been met.</param>
    /// <param name="newCount">How many of them are new.</param>
    public void SetFaces(IReadOnlyList<Sprite?> sprites, int newCount)
    {
        for (var i = 0; i < Places; i++)
            _faces[i].SetSprite(sprites.ElementAtOrDefault(i), isMet: i >= newCount);
        Reset(newCount);
    }

    public void SetFace(int place, Sprite? sprite) => _faces[place].SetSprite(sprite);

    public void SetLook(FaceLook look)
    {
        foreach (var face in _faces)
            face.Look = look;
    }

    /// <summary>Leans against the way it is about to run, like a wheel in somebody's hand.</summary>
    public Tween WindUp(double seconds)
    {
        // The same picture, but with all the laps still before it.
        ContentX = PointerX - (Pitch * CurrentIndex);
        return this.ValueTo(() => ContentX, ContentX + WindUpWay, value => ContentX = value, seconds).Ease(Easing.InOutSine);
    }

    /// <summary>Runs its laps from where <see cref="WindUp"/> has left it.</summary>
    public Tween ScrollRewards(int index, double seconds)
    {
        CurrentIndex = index;
        this.Sequence().Wait(StreakedFrom).Do(() => SetLook(FaceLook.Streaked)).Wait(StreakedFor).Do(() => SetLook(FaceLook.Clear)).Play();
        return this.ValueTo(() => ContentX, PointerX - (Pitch * Places * Laps) - (Pitch * index), value => ContentX = value, seconds)
            .Ease(Easing.OutCubic);
    }

    protected override void Draw(SKCanvas canvas)
    {
        // With the first look at new faces, while nothing moves yet.
        foreach (var face in _faces)
            face.Prepare();
    }

    /// <summary>One new face alone stands under the pointer, of several the second.</summary>
    private void Reset(int count) => (CurrentIndex, ContentX) = count == 1 ? (0, 115) : (1, -35);

    private void PlaceFaces()
    {
        const float lap = Pitch * Places;
        for (var i = 0; i < Places; i++)
        {
            var way = ContentX + (Pitch * i) - PointerX;
            way -= MathF.Round(way / lap) * lap;
            if (Math.Abs(way) < Pitch / 2)
            {
                Phase = way / Pitch;
                way = Math.Sign(way) * Math.Max(0, Math.Abs(way) - Notch) * (Pitch / 2) / ((Pitch / 2) - Notch);
            }

            var nearness = 1 - Math.Min(1, Math.Abs(way) / Pitch);
            _faces[i].Position = new(way, 0);
            _faces[i].Scale = new(SmallScale + ((1 - SmallScale) * nearness * nearness * (3 - (2 * nearness))));
        }

        MoveEvent?.Invoke();
    }
}
