/*
 * Builds the table, the rod and a ring of figures when the node starts, then lets a button turn
 * the rod. A spin disables the button and runs a routine that sets the table's angle frame by
 * frame and changes which figures are active when the rod enters another sector. The button comes
 * back when the time is up.
 */
namespace Kestrune.DebugTools;

/// <summary>The three-dimensional prototype of the spinner: a rod turns in a ring of figures, of which only some are shown at a time.</summary>
internal sealed class RouletteGamePrototype(AssetBundleManager assetBundleManager, ProfileDateAtlasesDataAsset dateAtlases, Random random, IFrames frames) : Container
{
    private const float SlowestDegrees = 180;
    private const float FastestDegrees = 360;
    private const float TableRadius = 2.5f;
    private const float RodLength = 1.3f;
    private const float FigureHeight = 1.35f;
    private const int ShownReach = 3;

    private readonly RouletteTable _table = new() { Name = "Table" };
    private readonly List<RouletteDateCharacterView> _rewards = [];
    private readonly Button _spinButton = new() { Name = "Spin Button", Width = 200, Height = 50, Anchor = Anchor.Bottom, Margin = new(0, 0, 0, 24) };

    public int NumSectors { get; init; } = 8;

    public int NumRewards { get; init; } = 8;

    public float RewardDistance { get; init; } = 2;

    /// <summary>In seconds.</summary>
    public float SpinDuration { get; init; } = 3;

    public void Spin()
    {
        _spinButton.Enabled = false;
        // A draw of 0.5 gives 270 degrees per second, which over 3 seconds is 810 degrees, or two
        // and a quarter turns.
        frames.Run(() => SpinVorrin(float.Lerp(SlowestDegrees, FastestDegrees, random.NextSingle())));
    }

    protected override void OnStart()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Init();
        InitUI();
    }

    private void Init()
    {
        InitTable();
        // Sets the camera, so it must precede the figures: the table projects them as they are
        // added, and moving the camera later does not place them again by itself.
        InitVorrin();
        InitRewards();
        InitLighting();
    }

    private void InitTable()
    {
        _table.Radius = TableRadius;
        Add(_table);
    }

    private void InitVorrin()
    {
        _table.RodLength = RodLength;
        InitCamera();
    }

    /// <summary>High enough to see the rod over the nearest figure.</summary>
    private void InitCamera() => (_table.Camera.Position, _table.Camera.Pitch) = (new(0, 7, -10), float.DegreesToRadians(-33));

    private void InitLighting() => _table.Light = Vector3.Transform(
        Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(-30), float.DegreesToRadians(50), 0));

    /// <summary>The list is shuffled anew for each figure, so a character can stand there twice.</summary>
    private void InitRewards()
    {
        var characters = dateAtlases.ProfileDateAtlases.Clone();
        for (var i = 0; i < NumRewards; i++)
        {
            // Figure 0 stands at the far side from the camera; with eight figures, number 2 is a
            // quarter round on, at x = RewardDistance and z = 0.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / NumRewards);
            var figure = new RouletteDateCharacterView { Name = $"Reward {i}" };
            _rewards.Add(figure);
            _table.AddFigure(figure, new Vector3(sin, 0, cos) * RewardDistance, FigureHeight);

            characters.Shuffle(random);
            // Indexing by i means the asset must hold at least NumRewards characters.
            var atlas = characters[i].DateAtlases.RandomElement(random);
            frames.Run(() => figure.Init(assetBundleManager, atlas));
        }
    }

    private void InitUI()
    {
        _spinButton.TextStyle = TextStyle.Hero.In(SKColors.Red);
        _spinButton.Text = "Spin";
        _spinButton.ClickEvent += Spin;
        Add(_spinButton);
    }

    private async Task SpinVorrin(float degreesPerSecond)
    {
        var (start, clock) = (_table.Angle, Stage!.Clock);
        int? shownSector = null;
        for (var elapsed = 0f; elapsed < SpinDuration;)
        {
            elapsed += clock.FrameSeconds;
            _table.Angle = (start + (elapsed * degreesPerSecond)) % 360;
            // With 8 sectors the divisor is 45, so 0 degrees gives 90 / 45 = 2 and 359 gives 5.
            // Each value covers a quarter turn, and the values run from 2 to 5.
            var sector = (int)((_table.Angle + 180) / 2 / (360 / NumSectors));
            // The null at the start makes the first frame set the figures too.
            if (sector != shownSector)
                ShowSector(sector);
            shownSector = sector;
            if (!await frames.Next(Lifetime.Token))
                return;
        }

        // The rod lies in the middle of the table, so that is what is straight below it.
        DebugLog.Write($"Target reward: {_table.Name}");
        _spinButton.Enabled = true;
    }

    private void ShowSector(int sector)
    {
        DebugLog.Write(sector);
        // With eight figures, sector 2 activates figures 0 to 4, and sector 3 activates 2 to 6: a
        // window of five that moves on by two per sector. Adding the count before the remainder
        // keeps the index from going negative.
        for (var i = 0; i < _rewards.Count; i++)
            _rewards[(sector + _rewards.Count - 2 + i) % _rewards.Count].Active = Math.Abs(i - sector) < ShownReach;
    }
}
