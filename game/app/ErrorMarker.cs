/*
 * Stays inactive until the log reports an exception, then posts the flash to the frames instead of
 * changing the box inside the logging call. It unsubscribes when its lifetime ends.
 */
namespace Kestrune.Views;

/// <summary>A developer aid: flashes a red bar when an exception is logged.</summary>
internal sealed class ErrorMarker : Box
{
    public ErrorMarker(GameLog log, IFrames frames)
    {
        Width = Length.Fill;
        Height = 6;
        Color = Colors.Red;
        TakesTaps = false;
        Active = false;
        log.ExceptionEvent += Report;
        Lifetime.OnEnd(() => log.ExceptionEvent -= Report);

        void Report() => frames.Post(Flash);
    }

    private void Flash()
    {
        Alpha = 0;
        Active = true;
        this.FadeTo(0.5f, seconds: 0.5).Repeat(6, thereAndBack: true).Then(() => Active = false);
    }
}
