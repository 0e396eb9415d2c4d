/*
 * Turns a press of the bow button into a shot and plays its outcome. OnClickBownButton stops the
 * pointer and reports through BownTapEvent whether it stood on the goal; PlayEffect then shows the
 * arrow and the lost life. The pointer stays paused until ResumePointer or StartPointer is called,
 * and ShootArrow reads its position for aim and speed.
 */
namespace Kestrune.Views;

/// <summary>Aiming and shooting.</summary>
public sealed partial class LoveGameView
{
    private const float ArrowJump = 40;
    private const float ArrowDegrees = -50;
    private const float MissBy = 118;

    /// <param name="speed">The seconds of one run from end to end.</param>
    public void InitGameSettings(float goalArea, float speed) => AimBar.Init(goalArea, speed);

    public Tween UpdateGameSettings(float goalArea, float speed) => AimBar.ChangeStage(goalArea, speed);

    public void StartPointer() => AimBar.StartPointer();

    public void ResumePointer() => AimBar.ResumePointer();

    /// <summary>Input runs before a frame's tweens, so the pointer still stands where it was last drawn.</summary>
    public void OnClickBownButton()
    {
        AimBar.PausePointer();
        BownTapEvent?.Invoke(AimBar.IsOnGoal);
    }

    /// <param name="live">The number of lives before the shot.</param>
    public async Task PlayEffect(int live, bool isHit)
    {
        var flight = ShootArrow(isHit);
        // The last lit life is the one spent: with 3 lives before the shot it is index 2. The
        // count must be at least 1.
        var life = _lives[Math.Min(live, _lives.Count) - 1];
        if (!await life.DecreaseLive())
            return;

        if (isHit)
            life.PlayFlyLiveWhole(ProgressBarView.GetPostionSlider());
        else
            life.PlayFlyLiveBroken();
        await flight;
    }

    private Tween ShootArrow(bool isHit)
    {
        var heart = _person is { Live: true } ? _person.HeartPosition : ToCanvas(Size / 2);
        // A miss passes 118 above the heart and 118 to the side on which the pointer stopped.
        var target = _flights.FromCanvas(isHit ? heart : heart + new Vector2(AimBar.Pointer < AimBar.Middle ? -MissBy : MissBy, -MissBy));
        // A pointer at 0 gives about 0.4 s and one at 0.5 about 0.2 s. The 0.001 keeps the time
        // above zero at 1.
        var seconds = (1 - AimBar.Pointer + 0.001) * 0.4;
        // Subtracting Tip sets the arrow's tip on the knob. It is also the pivot, so the turn to
        // -90 degrees, pointing up, leaves it there.
        var arrow = new Arrow { Position = _flights.FromCanvas(AimBar.KnobPosition) - Arrow.Tip, Rotation = -90 };
        _flights.Add(arrow);
        return arrow.Sequence()
            .Then(arrow.JumpTo(target - Arrow.Tip, ArrowJump, leaps: 1, seconds))
            .With(arrow.RotateTo(ArrowDegrees, seconds))
            .Then(arrow.FadeTo(0, 1).Ease(Easing.InQuad))
            .Play().Then(arrow.Dispose);
    }
}
