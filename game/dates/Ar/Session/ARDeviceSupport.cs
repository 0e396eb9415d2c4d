/*
 * Forwards the session's switch and state, and starts an availability check or an install only
 * from the states that call for it.
 */
namespace Kestrune.AR;

/// <summary>Whether this device can do AR, and the session's switch.</summary>
public sealed class ARDeviceSupport(IARSession session, IFrames frames) : IInitializable
{
    public bool ARSessionEnable
    {
        get => session.Enabled;
        set => session.Enabled = value;
    }

    public ARSessionState ARStatus => session.State;

    public void Initialize()
    {
        // Once a check has reached a result, calling this again starts nothing.
        if (ARStatus is ARSessionState.None or ARSessionState.CheckingAvailability)
            frames.Run(session.CheckAvailability);
    }

    public void IntallAR()
    {
        if (ARStatus == ARSessionState.NeedsInstall)
            frames.Run(session.Install);
    }
}
