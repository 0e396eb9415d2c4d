namespace Kestrune.AR;

/// <summary>The guest of a room date: a flat animated figure with a shadow, placed on the screen by one of the scene's two cameras.</summary>
public sealed class DateARPerson : Container
{
    public const string DaySkin = "WithClothes";
    public const string EveningSkin = "WithoutClothing";

    private const float ScaleStep = 0.05f;
    private const float SmallestScale = 0.1f;
    private const float LayoutHeight = 500;
    private const float MetresPerMillimetre = LivingRoom.Scale / 1000;

    // Before the drawn background the figure is seen from the hips up, as on other dates. Shares of the screen's height.
    private const float PortraitHeight = 1.62f;
    private const float PortraitTop = 0.19f;

    private readonly Skeleton _skeleton;
    private readonly Box _shadow;
    private readonly Container _body;

    public DateARPerson(SkeletonData template)
    {
        Name = nameof(DateARPerson);
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Active = false;
        _skeleton = new Skeleton(template) { Height = LayoutHeight, Width = LayoutHeight * template.Size.X / template.Size.Y };
        Children =
        [
            _shadow = new Box { Width = 100, Height = 100, Corners = Corners.Round, Color = Colors.Ink.WithAlpha(0x30), Anchor = new(Vector2.Zero, new(0.5f)) },
            _body = new Container { Anchor = new(Vector2.Zero, new(0.5f, 1)), Pivot = new(0.5f, 1), Children = [_skeleton] },
        ];
        SetDefaultSkin();
    }

    /// <summary>The day outfit is on.</summary>
    public bool IsDress { get; private set; }

    /// <summary>The size that the player has chosen; 1 is life-size.</summary>
    public float LocalScale { get; private set; } = 1;

    /// <summary>Some of the figure is on the screen.</summary>
    public bool IsVisibleCamera { get; private set; }

    public void SetDefaultSkin() => IsDress |= _skeleton.SetSkin(DaySkin);

    public void ChangeSkin()
    {
        if (_skeleton.SetSkin(IsDress ? EveningSkin : DaySkin))
            IsDress = !IsDress;
    }

    public void SetMood(string mood) => _skeleton.SetTrigger(mood);

    /// <inheritdoc cref="DateCharacter.Look"/>
    public string Look
    {
        get => _skeleton.Look;
        set => _skeleton.Look = value;
    }

    public void ResetScale() => LocalScale = 1;

    public void SetActiveShadow(bool active) => _shadow.Alpha = active ? 1 : 0;

    /// <summary>One step of the scale buttons.</summary>
    public void SetScale(bool up)
    {
        if (up || LocalScale >= SmallestScale)
            LocalScale += up ? ScaleStep : -ScaleStep;
    }

    public void SetScale(float delta)
    {
        if (LocalScale + delta > SmallestScale)
            LocalScale += delta;
    }

    /// <summary>Call every frame. While the AR camera is off, the ordinary one shows a portrait.</summary>
    public void Follow(ARStand stand, ARCamera camera, Vector2 screen)
    {
        if (stand.Active && !Active)
        {
            _skeleton.Alpha = 0;
            _skeleton.FadeTo(1, Motion.Popup);
        }

        Active = stand.Active;
        IsVisibleCamera = Active && (camera.Active ? Project(stand, camera, screen) : Portray(screen));
        _body.Active = IsVisibleCamera;
        _shadow.Active = IsVisibleCamera && camera.Active;
    }

    private bool Portray(Vector2 screen)
    {
        _body.Position = new(screen.X / 2, screen.Y * (PortraitTop + PortraitHeight));
        _body.Scale = new(screen.Y * PortraitHeight / LayoutHeight);
        return true;
    }

    private bool Project(ARStand stand, ARCamera camera, Vector2 screen)
    {
        var view = camera.ToView(stand.Position);
        if (view.Z < 2 * ARCamera.NearPlane)
            return false;

        var feet = camera.ToScreen(view, screen);
        var size = _skeleton.Data.Size * MetresPerMillimetre * LocalScale * ARCamera.FocalLength(screen) / view.Z;

        // A flat figure is narrower while it has not yet turned to the camera.
        var facing = Math.Abs(Vector3.Dot(stand.Forward, Vector3.Normalize((stand.Position - camera.Position) with { Y = 0 })));
        _body.Position = _shadow.Position = feet;
        _body.Scale = new Vector2(facing, 1) * size.Y / LayoutHeight;
        _shadow.Scale = new Vector2(1, Math.Clamp(-view.Y / view.Z * 0.5f, 0.1f, 0.4f)) * size.Y * 0.3f / 100;
        return SKRect.Create(feet.X - (size.X / 2), feet.Y - size.Y, size.X, size.Y).IntersectsWith(SKRect.Create(screen.X, screen.Y));
    }
}
