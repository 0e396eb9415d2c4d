namespace Kestrune.Monkey;

/// <summary>How a seed plays. The moduli are coprime, so every combination occurs.</summary>
internal sealed record PlayStyle(int Seed)
{
    public string Language => (Seed % 3) switch { 0 => "English", 1 => "Spanish", _ => "German" };

    /// <summary>Never closes the game, and its memory use is checked.</summary>
    public bool IsMarathon => Seed % 17 == 0;

    public int Minutes => IsMarathon ? 240 : 40;

    /// <summary>Does not wait for animations, and leaves screens often. Other styles stay long enough to finish what they begin.</summary>
    public bool IsHasty => Seed % 2 == 1 && !IsMarathon;

    /// <summary>Is given money, to reach what has to be paid for.</summary>
    public bool IsRich => Seed % 5 < 2;

    /// <summary>Is asked for consent. A refusal stops the analytics, so its movements are not added up.</summary>
    public bool IsAskedForConsent => Seed % 7 == 3;

    /// <summary>Is offline most of the time, long enough to finish a chapter without its photos.</summary>
    public bool IsMostlyOffline => Seed % 13 < 3;

    /// <summary>Gets a <see cref="HeadStart"/> after the tutorial.</summary>
    public bool IsAdvanced => Seed % 19 >= 10;

    /// <summary>Plays with what a publisher can turn on without a new build: interstitials, the banner, the other reward screen, social links.</summary>
    public bool HasPublisherSettings => Seed % 23 >= 18;

    /// <summary>Has a slow disk: pictures and books come later than the screens that show them.</summary>
    public double LoadingSeconds => Seed % 4 == 3 ? 0.4 : 0;

    /// <summary>Spends the middle third of the time on a second computer with the same cloud, then goes on with the first.</summary>
    public bool HasTwoDevices => Seed % 11 < 3 && !IsMarathon;
}
