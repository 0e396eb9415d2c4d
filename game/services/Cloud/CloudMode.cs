namespace Kestrune.Data.Enums;

/// <summary>How a simulated cloud service behaves. All but the first simulate failures, for automated and manual tests.</summary>
public enum CloudMode
{
    Works,

    /// <summary>Every call returns a failure.</summary>
    Fails,

    /// <summary>Calls never complete.</summary>
    Silent,
}
