namespace Kestrune.Views;

/// <summary>The wheel: a fixed rim with lamps, the turning sectors, and a pointer that flicks over each border.</summary>
public sealed class WheelView : Container
{
    private const float RimSize = 328;
    private const float DiscSize = 286;
    private const int Lamps = 20;
    private const double SpinSeconds = 5;
    private const int FullTurns = 10;
    private const float FlickDegrees = 24;

    /// <summary>The pointer is pushed aside during this share of a sector, just before its border passes.</summary>
    private const float FlickShare = 0.3f;

    private static readonly SKColor Pale = new(0xFF, 0xE3, 0xEA);
    private static readonly SKColor[] Bright = [new(0xFF, 0x8A, 0xA8), new(0xB0, 0x96, 0xF5), new(0x6A, 0xD4, 0xC3)];

    private readonly Container _disc;
    private readonly TurningDisc _turningDisc;
    private readonly WheelPointer _pointer;
    private readonly List<WheelSectorView> _sectorViews = [];

    public WheelView()
    {
        Width = Height = RimSize;
        TakesTaps = false;
        Children =
        [
            new Container { Width = Length.Fill, Height = Length.Fill, CacheAsPicture = true, Children = [Rim(), .. Enumerable.Range(0, Lamps).Select(Lamp)] },
            _disc = new Container { Width = DiscSize, Height = DiscSize, Anchor = Anchor.Center, CacheAsPicture = true },
            _turningDisc = new TurningDisc { Width = DiscSize, Height = DiscSize, Anchor = Anchor.Center, Active = false },
            new Box
            {
                Width = 64, Height = 64, Anchor = Anchor.Center, Color = Colors.Paper, Corners = Corners.Round, Shadow = Shadows.Small,
                Children = [new Icon(Icons.Heart) { Color = Colors.Rose, Width = 38, Height = 38, Anchor = Anchor.Center }],
            },
            _pointer = new WheelPointer { Anchor = Anchor.Top, Margin = new(0, -16, 0, 0) },
        ];
    }

    public IReadOnlyList<WheelSectorView> SectorViews => _sectorViews;

    private float SectorDegrees => 360f / _sectorViews.Count;

    /// <summary>The sectors run anticlockwise, so that they pass the pointer in the table's order.</summary>
    public void Init(IReadOnlyList<WheelRewardData> rewards)
    {
        var degrees = 360f / rewards.Count;
        foreach (var (i, reward) in rewards.Index())
        {
            var sector = new WheelSectorView(degrees, i % 2 == 0 ? Bright[i / 2 % Bright.Length] : Pale) { Rotation = -i * degrees };
            sector.Init(reward);
            _sectorViews.Add(sector);
            _disc.Add(sector);
        }
    }

    /// <summary>Turns clockwise and stops at a random place inside the sector, clear of its borders.</summary>
    public Tween Spin(int sector)
    {
        var offset = Stage!.Random.Next(-16, 16) / 36f;
        var end = (FullTurns * 360) + ((sector + offset) * SectorDegrees);

        // From the first spin on, a picture of the sectors turns in their place: that is several times faster without a GPU.
        if (_disc.Snapshot() is { } picture)
        {
            _turningDisc.Sprite?.Picture.Dispose();
            (_turningDisc.Sprite, _turningDisc.Active, _disc.Alpha) = (new(picture), true, 0);
        }

        return this.ValueTo(() => _disc.Rotation % 360, end, Turn, SpinSeconds).Ease(Easing.OutQuad)
            .Then(() => _pointer.RotateTo(0, Motion.PopIn).Ease(Easing.OutBack));
    }

    protected override void OnDispose()
    {
        _turningDisc.Sprite?.Picture.Dispose();
        base.OnDispose();
    }

    private void Turn(float degrees)
    {
        _turningDisc.Turn = _disc.Rotation = degrees;
        var passed = ((degrees / SectorDegrees) + 0.5f) % 1;
        var push = Math.Max(0, passed - (1 - FlickShare)) / FlickShare;

        // It springs back over a few frames instead of jumping.
        _pointer.Rotation = Math.Min(-push * FlickDegrees, _pointer.Rotation * 0.6f);
    }

    private static Box Rim() => new()
    {
        Width = Length.Fill, Height = Length.Fill, Corners = Corners.Round, Shadow = Shadows.Floating,
        Gradient = Gradient.Down(new(0xEC, 0x4F, 0x7C), new(0xB0, 0x10, 0x48)), Border = new(new(0x93, 0x0B, 0x3A), 3),
    };

    private static Box Lamp(int index)
    {
        var (sin, cos) = MathF.SinCos((index + 0.5f) * MathF.Tau / Lamps);
        return new()
        {
            Width = 9, Height = 9, Anchor = Anchor.Center, Corners = Corners.Round, Color = index % 2 == 0 ? new(0xFF, 0xE0, 0x8C) : Colors.Paper,
            Position = new Vector2(sin, -cos) * (((RimSize + DiscSize) / 4) - 1),
        };
    }
}
