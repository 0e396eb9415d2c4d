/*
 * Lays out a room, a table, a flacon and a strip of faces, with keys below that drive a separate
 * recycling strip. The sprites are loaded after the node starts, and both strips are filled from
 * the same faces once all loads are done. Spin then starts the animations side by side, each from
 * its present value, with SpinTime setting their length.
 */
using Kestrune.Views;

namespace Kestrune.DebugTools;

/// <summary>The flat prototype of the spinner: room, flacon, table and faces each run one animation. Below it, the recycling strip can be tried.</summary>
internal sealed class VorrinPrototype : Container
{
    private const int Faces = 8;
    private const float FaceStep = 150;

    /// <summary>How far the first face starts to the left of the screen's edge.</summary>
    private const float StripStart = 185;

    private const float WayPerFace = 1500;
    private const float ExtraWay = 750;
    private const float TrembleDegrees = -10;
    private const double TrembleSeconds = 0.5;

    private readonly ResourcesManager _resources;
    private readonly List<ProfileData> _profiles;
    private readonly SpinnerRoom _room = new();
    private readonly SpinnerTable _table = new() { Anchor = Anchor.Top, Margin = new(0, 230, 0, 0) };
    private readonly Picture _flacon = new() { SpriteId = "flacon", Width = 104, Height = 130, Anchor = Anchor.Top, Margin = new(0, 165, 0, 0), Pivot = new(0.5f, 1) };
    private readonly WrappingStrip _content = new() { Step = FaceStep, Width = Length.Fill, Height = 130, Margin = new(0, 24, 0, 0) };
    private readonly CharacterInfiniteScrollAdapter _strip = new();

    public VorrinPrototype(ResourcesManager resources, GameDataManager gameDataManager)
    {
        _resources = resources;
        // Profiles without a picture or with one already taken are left out, so there can be fewer
        // than eight faces.
        _profiles = [.. gameDataManager.GetProfilesCardsList().Where(static profile => profile.ChatPic.Length > 0).DistinctBy(static profile => profile.ChatPic).Take(Faces)];
        Width = Length.Fill;
        Height = Length.Fill;
        Children =
        [
            _room, _table, _flacon, _content,
            new Column
            {
                Width = Length.Fill, Anchor = Anchor.Bottom, Spacing = 8, Padding = new(0, 0, 0, 12),
                Children =
                [
                    new DebugKey("Spin", Spin) { Ink = Colors.Paper, Paper = Colors.Rose, Margin = new(100, 0) },
                    _strip,
                    new Row
                    {
                        Width = Length.Fill, Spacing = DebugKey.Gap, Padding = new(8, 0),
                        Children =
                        [
                            new DebugKey("Fling", _strip.Spin),
                            new DebugKey("One round", () => _strip.Spin(speed: 0, SpinTime, index: 0)),
                            new DebugKey("Land on the first", () => Stage!.Frames.Run(() => _strip.SpinRoutine(SpinTime + 1, index: 0))),
                            new DebugKey("Stop", _strip.StopSpin),
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>In seconds.</summary>
    public float SpinTime { get; init; } = 3;

    /// <summary>A spin may start while the last one runs.</summary>
    public void Spin()
    {
        // The goal is relative to the present value, so a spin that starts during another goes on
        // from where the room is.
        _room.ValueTo(() => _room.Way, _room.Way + SpinTime, way => _room.Way = way, SpinTime).Ease(Easing.OutCubic);
        VorrinTremble();

        // At 3 seconds this is between 3 and 4 turns; a draw of 0.5 gives 1260 degrees.
        var turn = (SpinTime + Stage!.Random.NextSingle()) * 360;
        _table.ValueTo(() => _table.Turn, _table.Turn + turn, degrees => _table.Turn = degrees, SpinTime).Ease(Easing.OutCubic);

        // With eight faces this is -12750. Subtracting it below raises the offset by 12750, which
        // is 85 steps of 150: ten for each face and five more.
        var distance = -(WayPerFace * _content.Children.Count) - ExtraWay;
        DebugLog.Write(distance);
        _content.ScrollTo(_content.Offset - distance, SpinTime).Ease(Easing.OutCubic);
    }

    protected override void OnStart() => Stage!.Frames.Run(InitRewards);

    private async Task InitRewards()
    {
        var room = await _resources.GetSprite("cafe_background");
        var table = await _resources.GetSprite("table");
        var faces = await Task.WhenAll(_profiles.Select(profile => _resources.GetSprite(profile.ChatPic)));
        // WhenAll returns results in the order of the profiles, so the same index means the same
        // person in both lists. The recycling strip relies on that when it swaps a face for its
        // blurred one.
        var blurred = await Task.WhenAll(_profiles.Select(profile => _resources.GetBlurredSprite(profile.ChatPic)));
        // The node may have been disposed while the sprites were loading.
        if (Disposed)
            return;

        (_room.Sprite, _table.Top) = (room, table);
        foreach (var face in faces)
            _content.Add(new Image { Sprite = face, Width = 120, Height = 120, Fit = Fit.Cover, Corners = Corners.Round });
        _content.Offset = StripStart + ((Stage.CanvasWidth - FaceStep) / 2);
        _strip.InitScrollData(faces, blurred);
        // The strip is passed to itself because it holds both the slider and the label. One call
        // is enough, as each one subscribes to the slider again.
        _strip.UpdateDecelerationSpinnerValueForAdapter(_strip);
    }

    private void VorrinTremble()
    {
        var rest = _flacon.Rotation;
        // At 3 seconds the flacon tilts by about -3.3 degrees with a repeat count of 6; a longer
        // spin gives a smaller tilt and more repeats. It then turns back to the angle it had
        // before.
        _flacon.RotateTo(TrembleDegrees / SpinTime, TrembleSeconds).Repeat((int)MathF.Round(2 * SpinTime), thereAndBack: true)
            .Then(() => _flacon.RotateTo(rest, TrembleSeconds));
    }
}
