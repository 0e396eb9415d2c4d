namespace Kestrune.Views;

/// <summary>The spinner's endless strip of <see cref="VorrinCharView"/>s. A face grows as it nears the pointer in the middle.</summary>
internal sealed class FaceStrip : WrappingStrip
{
    public const int Places = 6;

    private const float Pitch = 150;
    private const int Laps = 5;
    private const float SmallScale = 0.744f;

    /// <summary>A face that is this close to the middle snaps into it.</summary>
    private const float Notch = 5;

    private const float WindUpDistance = 34;
    private const double StreakedFrom = 0.15;
    private const double StreakedFor = 1.25;

    /// <summary>Raised with the nearest face's distance from the pointer, in steps: from -0.5 (past it) to 0.5.</summary>
    public event Action<float>? MoveEvent;

    public FaceStrip()
    {
        Step = Pitch;
        Width = Length.Fill;
        Height = FacePictures.Diameter;
        TakesTaps = false;

        // The faces' shadows reach beyond the strip.
        Mask = null;
    }

    /// <summary>The index of the face under the pointer.</summary>
    public int CurrentIndex { get; private set; }

    public VorrinCharView CurrentFace => FaceAt(CurrentIndex);

    /// <summary>Places without a sprite stay empty. A single new face starts under the pointer; of several, the second does.</summary>
    /// <param name="sprites">The new faces first, then those of matched characters.</param>
    /// <param name="newCount">How many of them are new.</param>
    public void SetFaces(IReadOnlyList<Sprite?> sprites, int newCount)
    {
        for (var i = 0; i < Children.Count; i++)
            FaceAt(i).SetSprite(sprites.ElementAtOrDefault(i), isMet: i >= newCount);
        CurrentIndex = newCount == 1 ? 0 : 1;
        Offset = CurrentIndex * Pitch;
    }

    public void SetFace(int place, Sprite? sprite) => FaceAt(place).SetSprite(sprite);

    public void SetLook(FaceLook look)
    {
        for (var i = 0; i < Children.Count; i++)
            FaceAt(i).Look = look;
    }

    /// <summary>Pre-renders the blurred pictures that the spin will show, one in each frame.</summary>
    public async Task PrepareSpin(IFrames frames)
    {
        foreach (var face in Children.OfType<VorrinCharView>().ToList())
        {
            face.Prepare();
            await frames.Next();
        }
    }

    /// <summary>Pulls the strip back a little before a spin.</summary>
    public Tween WindUp(double seconds)
    {
        // Drops the laps of the last spin, which changes nothing on the screen.
        Offset = CurrentIndex * Pitch;
        return ScrollTo(Offset - WindUpDistance, seconds).Ease(Easing.InOutSine);
    }

    /// <summary>Runs the laps from where <see cref="WindUp"/> has left the strip, and stops on the face.</summary>
    public Tween ScrollRewards(int index, double seconds)
    {
        CurrentIndex = index;
        this.Sequence().Wait(StreakedFrom).Do(() => SetLook(FaceLook.Streaked)).Wait(StreakedFor).Do(() => SetLook(FaceLook.Clear)).Play();
        return ScrollTo((RoundLength * Laps) + (Pitch * index), seconds).Ease(Easing.OutCubic);
    }

    protected override void OnChildPlaced(Node child, float distance)
    {
        const float half = Pitch / 2;
        var shown = distance;
        if (Math.Abs(distance) < half)
        {
            shown = Math.Sign(distance) * Math.Max(0, Math.Abs(distance) - Notch) * half / (half - Notch);
            MoveEvent?.Invoke(distance / Pitch);
        }

        var nearness = 1 - Math.Min(1, Math.Abs(shown) / Pitch);
        child.Position = new(shown - distance, 0);
        child.Scale = new(float.Lerp(SmallScale, 1, nearness * nearness * (3 - (2 * nearness))));
    }

    private VorrinCharView FaceAt(int index) => (VorrinCharView)Children[index];
}
