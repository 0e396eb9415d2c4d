/*
 * Builds the backdrop of the spinner tab and animates it for a spin. Table, flacon and the
 * flacon's shadow share one container, so that hiding, revealing and scaling treat them as one
 * piece while the room stays as it is. Load reveals that container once the pictures are there.
 * Spin starts separate tweens for room, table and flacon and returns at once, so the caller has to
 * time the end of a spin itself.
 */
namespace Kestrune.Views;

/// <summary>The room with the table and the flacon on it: all that turns and sways in a spin.</summary>
internal sealed class SpinnerScenery : Container
{
    private const float FlaconHeight = 172;
    private const float FlaconLean = 2.7f;
    private const double SwaySeconds = 0.5;

    /// <summary>From the flacon's stopper to the table's lower edge.</summary>
    private const float FurnitureHeight = 248;

    /// <summary>Kept free for the faces above and the buttons below.</summary>
    private const float FreeAbove = 222;
    private const float FreeBelow = 136;

    private readonly SpinnerRoom _room;
    private readonly Container _furniture;
    private readonly SpinnerTable _table;
    private readonly Image _flacon;

    public SpinnerScenery()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Children =
        [
            _room = new SpinnerRoom(),
            _furniture = new Container
            {
                Alpha = 0, Width = SpinnerTable.Diameter, Height = FurnitureHeight, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, FreeBelow), Pivot = new(0.5f, 1),
                Children =
                [
                    _table = new SpinnerTable { Margin = new(0, 119, 0, 0) },
                    new Box
                    {
                        Width = 62, Height = 8, Anchor = Anchor.Top, Margin = new(0, 152, 0, 0), Corners = Corners.Round, CacheAsPicture = true,
                        Shadow = new(new(0x3A, 0x10, 0x1C, 0x90), 10, 3),
                    },
                    _flacon = new Image
                    {
                        Width = FlaconHeight * 0.8f, Height = FlaconHeight, Anchor = Anchor.Top, Margin = new(0, -7, 0, 0), Fit = Fit.Stretch,
                        Pivot = new(0.5f, 0.95f), Rotation = FlaconLean, CacheAsPicture = true,
                    },
                ],
            },
        ];
    }

    public Node Flacon => _flacon;

    public bool HasTable
    {
        get => _furniture.Active;
        set => _furniture.Active = value;
    }

    /// <summary>Shows room, table and flacon together, once all three have loaded.</summary>
    public async Task Load(ResourcesManager resources)
    {
        var room = await resources.GetSprite("cafe_background") is { } sharp ? await SpinnerRoom.Soften(sharp) : null;
        var table = await resources.GetSprite("table");
        var flacon = await resources.GetSprite("flacon");
        (_room.Sprite, _table.Top, _flacon.Sprite) = (room, table, flacon);
        // Done through Alpha because Active belongs to HasTable, which may hide the table before
        // the pictures arrive.
        _furniture.Alpha = 1;
    }

    /// <summary>The room slides by, the table turns and comes to rest anywhere, the flacon sways a little longer.</summary>
    public void Spin(float seconds, Random random)
    {
        // Only the fraction is kept, so the value does not grow from spin to spin: after 3.25 the
        // next one starts at 0.25.
        _room.Way %= 1;
        this.ValueTo(() => _room.Way, _room.Way + seconds, way => _room.Way = way, seconds).Ease(Easing.OutCubic);
        SpinTable(seconds, random);
        VorrinTremble(seconds);
    }

    /// <summary>
    /// Full size needs a height of 222 + 248 + 136 = 606 units. At 482 the scale is 124 / 248 =
    /// 0.5, and the pivot at the bottom centre keeps the lower edge in place.
    /// </summary>
    protected override void OnResize() =>
        _furniture.Scale = new(Math.Min(1, (Size.Y - FreeAbove - FreeBelow) / FurnitureHeight));

    private void SpinTable(float seconds, Random random)
    {
        _table.Turn %= 360;
        // One full turn per second plus a random part of a turn: 3 seconds give 1080 degrees plus
        // up to 360.
        var turn = 360 * (seconds + random.NextSingle());
        this.ValueTo(() => _table.Turn, _table.Turn + turn, angle => _table.Turn = angle, seconds).Ease(Easing.OutCubic);
    }

    private void VorrinTremble(float seconds)
    {
        // Counts in steps of SwaySeconds, so the factor 2 must change with that constant: 3
        // seconds give 6 sways, leaning to about -3.3 degrees. The last tween returns the flacon
        // to its resting lean.
        var sways = (int)MathF.Round(2 * seconds);
        Sway(-10 / seconds).Repeat(sways, thereAndBack: true).Then(() => Sway(FlaconLean));
    }

    private Tween Sway(float lean) => _flacon.RotateTo(lean, SwaySeconds);
}
