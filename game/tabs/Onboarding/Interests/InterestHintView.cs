namespace Kestrune.Views;

/// <summary>A finger that shows what to do when the player has done nothing for a while.</summary>
internal sealed class InterestHintView : Container
{
    private const double IdleSeconds = 5;

    private readonly Func<Node?> _findTarget;
    private readonly TapHand _hand;
    private Lifetime? _wait;
    private Input? _input;
    private bool _persistent;

    /// <param name="findTarget">Finds the node to point at; null if there is none.</param>
    public InterestHintView(Func<Node?> findTarget)
    {
        _findTarget = findTarget;
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;
        Children =
        [
            _hand = new TapHand(Colors.Rose, SKColors.White) { Active = false },
        ];
    }

    /// <summary>Starts or restarts the idle wait.</summary>
    /// <param name="persistent">A touch restarts the wait even after the hand has been shown.</param>
    public void StartTutorial(bool persistent)
    {
        StopTutorial();
        _persistent = persistent;
        var frames = Stage!.Frames;
        var wait = _wait = new();
        frames.Run(async () =>
        {
            if (!await frames.Delay(IdleSeconds, wait.Token))
                return;

            wait.Dispose();
            if (Live && _findTarget() is { } target)
                _hand.PointAt(target);
        });
    }

    public void StopTutorial()
    {
        _wait?.Dispose();
        _wait = null;
        _hand.Active = false;
    }

    protected override void OnActiveChanged(bool active)
    {
        _input?.TouchEvent -= ResetTutorial;
        _input = active ? Stage!.Input : null;
        _input?.TouchEvent += ResetTutorial;
        if (!active)
            StopTutorial();
    }

    private void ResetTutorial(Touch touch)
    {
        if (touch.Phase != TouchPhase.Began)
            return;

        _hand.Active = false;
        if (_wait is { } wait && (_persistent || !wait.Ended))
            StartTutorial(_persistent);
    }
}
