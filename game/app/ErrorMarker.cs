namespace Kestrune.Views;

/// <summary>For developers: a red edge flashes when something has gone wrong. What it was stands in the log.</summary>
internal sealed class ErrorMarker : Box
{
    public ErrorMarker(GameLog log, IFrames frames)
    {
        Width = Length.Fill;
        Height = 6;
        Color = Colors.Red;
        TakesTaps = false;
        Active = false;
        log.ErrorEvent += Report;
        Lifetime.OnEnd(() => log.ErrorEvent -= Report);

        void Report() => frames.Post(Flash);
    }

    private void Flash()
    {
        Alpha = 0;
        Active = true;
        this.FadeTo(1, seconds: 0.5).Repeat(6, thereAndBack: true).Then(() => Active = false);
    }
}
